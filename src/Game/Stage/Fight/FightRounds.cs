namespace Hemline;

/// How rounds are called, and what they are shown with.
public static class FightRounds
{
    /// What can be read in the faces of those who compete.
    public const string Glad = "joy", Pleased = "smile", Startled = "surprised", Annoyed = "cross", Sad = "sad";
    public static readonly string[] Feelings = [Glad, Pleased, Startled, Annoyed, Sad];

    public static string Name(FightRound round) => round.Kind switch
    {
        FightRoundKind.Suit => Texts.UI_NewFight.Suit,
        FightRoundKind.Skill => Texts.UI_NewFight.Skill,
        _ => AffixTemplate.Row(round.AttributeID).Name,
    };

    public static string Sign(FightRound round, CharacterBase heroine) => round.Kind switch
    {
        FightRoundKind.Suit => "icons/marks/complete",
        FightRoundKind.Skill => heroine is Character { Row.AttributeIconIndex: { Length: > 0 } own } ? own : "icons/marks/feeling-idea",
        _ => AffixTemplate.Row(round.AttributeID).SearchIcon_Off,
    };
}
