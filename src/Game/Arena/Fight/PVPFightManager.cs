namespace Hemline;

/// A contest in the fish hall, shown as the server has judged it.
public sealed class PVPFightManager(PVPTopicData topic, CharacterBase heroine, CharacterBase enemy, PVPFightResponseData result)
    : FightManager(topic, Hold(topic, heroine, enemy, result))
{
    /// Strangers take their time.
    protected override double Entry => 2;

    static Contest Hold(PVPTopicData topic, CharacterBase heroine, CharacterBase enemy, PVPFightResponseData result) =>
        new(topic, topic.Judge(Worn(heroine), Helping(heroine, result.user_skills)), topic.Judge(Worn(enemy), Helping(enemy, result.enemy_skills)));
}
