namespace Hemline;

/// A heroine as she is dressed for an outing. What she puts on for it touches none of the outfits that she has at home.
public sealed class ExploreCharacter : CharacterBase
{
    public ExploreCharacter(Character heroine)
    {
        (Character, Id, Name, LayerID) = (heroine, heroine.Id, heroine.Name, heroine.LayerID);
        CurrentEquipSolution = new(1);
        CurrentEquipSolution.Wear(InitEquips);
    }

    public Character Character { get; }
    public EquipItem[] InitEquips => Character.InitEquips;
    public override EquipItem[] DefaultEquips => Character.DefaultEquips;

    /// What clothes want to be shown in the world: nothing of what she came in, and nothing that she wears below them.
    public EquipItem[] Chosen(IEnumerable<EquipItem> worn) =>
        [.. worn.Where(equip => equip is { Guid: > 0, IsDefaultEquip: false } && !InitEquips.Contains(equip))];
}
