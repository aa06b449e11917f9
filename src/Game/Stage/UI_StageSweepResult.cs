namespace Hemline;

/// What one encore has brought. Clothes come first.
public sealed record StageSweepResultReward(int Number, int Exp, TemplateIDNumber[] All)
{
    /// Brass has a line of its own, and experience isn't a thing.
    static readonly int[] inWords = [ItemID.Gold, ItemID.Exp];

    public int Gold => All.Where(item => item.templateid == ItemID.Gold).Sum(item => item.num);
    public TemplateIDNumber[] Items { get; } =
        [.. All.Where(item => !inWords.Contains(item.templateid)).OrderByDescending(item => Hemline.Items.RowOf(item.templateid)?.Type == ItemType.Equip)];
    public float Height => Items.Length > 0 ? 216 : 76;

    public static StageSweepResultReward Together(IReadOnlyCollection<StageSweepResultReward> rewards) => new(
        rewards.Count, rewards.Sum(reward => reward.Exp),
        [.. rewards.SelectMany(reward => reward.All).GroupBy(item => item.templateid).Select(same => new TemplateIDNumber(same.Key, same.Sum(item => item.num)))]);
}

public partial class UI_StageSweepResult
{
    const double Pause = 0.4;
    const float Gap = 16;

    readonly List<StageSweepResultReward> rewards = [];
    Stage stage = null!;
    int shown;

    StageSweepResultReward[] Shown { get; set; } = [];

    /// It grows with each that comes.
    StageSweepResultReward Sum { get; set; } = StageSweepResultReward.Together([]);

    /// As high as all that will come, so that nothing moves away while it comes.
    float Height => Math.Min(740, rewards.Sum(reward => reward.Height + Gap) - Gap);
    float HeightOfSum => rewards.Max(reward => reward.Height);

    public override bool IsAllShown => shown == rewards.Count;

    bool OffersMore => target != null && reSweepCount > 0 && shown == rewards.Count;

    protected override void OnOpening()
    {
        stage = new(stageID);
        Add(result);
    }

    protected override void OnOpen() => ShowNext();

    /// Her new level, if there is one, is celebrated when the list has been read.
    protected override void OnClose()
    {
        if (roleexp > 0) CharacterManager.Instance.UpdateRollExp(Player.Me.CurrentShowCharacter.Id, roleexp);
    }

    void Add(Dictionary<string, TemplateIDNumber[]> more)
    {
        foreach (var items in more.OrderBy(sweep => int.Parse(sweep.Key)).Select(sweep => sweep.Value))
            rewards.Add(new(rewards.Count + 1, stage.StageInfo.PlayerExp, items));
    }

    async void ShowNext()
    {
        while (shown < rewards.Count)
        {
            Shown = [.. rewards.Take(shown + 1)];
            Sum = StageSweepResultReward.Together(Shown);
            AudioManager.Instance.PlaySound("sound/effects/coins");
            await Seconds(Pause);
            shown++;
        }
    }

    /// What she was looking for is there; the rest of the encores is up to her.
    async void GoOn()
    {
        var more = await Call(StageManager.Instance.Sweep(stageID, reSweepCount, null));
        (reSweepCount, roleexp) = (0, more.roleexp);
        Add(more.items);
        ShowNext();
    }
}
