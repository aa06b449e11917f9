/*
 * Scores an outfit against a topic's weighted attributes and tags. The constructor does the heavy
 * work: it fills a table of scores by piece and attribute, a factor for each tag and the pieces
 * that earn it, once without skills and once with them. The getters then only combine these
 * figures: pieces are summed and divided by the conflict, attributes are added up, and the suit's
 * factor and the flat amount for skills come last. Figures come from ScoreTables.
 */
namespace Hemline;

/// The one rule by which an outfit is judged, for the game and its server alike. It holds for the outfit that it was made for.
public sealed class ScoreCalculator
{
    /// So many pieces earn a tag's bonus, the best ones.
    const int MostTagged = 15;
    /// <summary>
    /// The cap applies to the sum of clashes, before 1 is added, so the divisor stops at 10.
    /// </summary>
    const int HighestConflict = 9, ForHavingSkills = 10;

    readonly (int Id, decimal Weight)[] attributes;
    readonly (int Id, float Weight)[] tags;
    readonly EquipItemTemplateData[] equips;
    readonly IReadOnlyList<ISkillBonus>? skills;
    readonly ScoreTables tables = new();

    /// The score of each piece for each attribute, and the numbers of the pieces that earn each tag's bonus.
    readonly decimal[,] scores, scoresWithSkills;
    /// <summary>
    /// Indexed by tag as in tags, but holding TemplateIDs rather than indexes into equips.
    /// </summary>
    readonly int[][] leaders, leadersWithSkills;
    readonly decimal[] factors, factorsWithSkills;

    public ScoreCalculator(
        IEnumerable<KeyValuePair<int, float>> targetAttributes, IEnumerable<KeyValuePair<int, float>> targetTags,
        IEnumerable<KeyValuePair<int, float>>? bonusEquips, IEnumerable<IEquip> equips, IReadOnlyList<ISkillBonus>? skills = null)
    {
        attributes = [.. targetAttributes.Select(attribute => (attribute.Key, (decimal)attribute.Value))];
        // The first weight of a repeated tag counts. A second entry would multiply the same pieces
        // by its bonus again.
        tags = [.. targetTags.DistinctBy(tag => tag.Key).Select(tag => (tag.Key, tag.Value))];
        this.equips = [.. equips.Select(equip => equip.Template)];
        // Kept as it was passed. The scores use it only during construction, but ForSkills reads
        // its count later, so the list should stay as it is.
        this.skills = skills;

        // The order matters from here on: the steps read the fields set above, and the leaders are
        // ranked by scores that must be filled first. The tag counts don't depend on skills, so
        // both sets of factors share them.
        var tagAdds = Array.ConvertAll(tags, tag => CalcTagAdd(tag.Id));
        Conflict = CalcConflict();
        SuitAdd = CalcSuitAdd();
        scores = CalcAllEquipBaseScore(bonusEquips == null ? [] : [.. bonusEquips]);
        factors = CalcTagFactors(tagAdds, enableSkill: false);
        leaders = CalcTagAddEquips(scores);
        // Without skills both sets are the same arrays, so enableSkill changes nothing and
        // GetSkillAdd gives 0.
        if (skills is not { Count: > 0 })
        {
            (scoresWithSkills, factorsWithSkills, leadersWithSkills) = (scores, factors, leaders);
            return;
        }
        scoresWithSkills = AddSkills();
        factorsWithSkills = CalcTagFactors(tagAdds, enableSkill: true);
        // Ranked anew, because a skill raises one attribute and can so change which pieces are the
        // best.
        leadersWithSkills = CalcTagAddEquips(scoresWithSkills);
    }

    /// Whoever has skills gets this on top, whatever they do.
    public int ForSkills => skills is { Count: > 0 } ? ForHavingSkills : 0;

    /// What the largest group of one suit multiplies the whole outfit by.
    public decimal SuitAdd { get; }

    /// What clashing tags divide it by, from 1 to 10.
    public decimal Conflict { get; }

    /// <summary>
    /// Gives 0 for an attribute that the topic doesn't name. The suit's factor isn't in it.
    /// </summary>
    public decimal GetAttributeScore(int attributeID, bool enableSkill)
    {
        var attribute = Array.FindIndex(attributes, one => one.Id == attributeID);
        return attribute < 0 ? 0 : ScoreOf(attribute, enableSkill);
    }

    /// What the skills add to that attribute's score.
    public decimal GetSkillAdd(int attributesID) => 1 + GetAttributeScore(attributesID, true) - (1 + GetAttributeScore(attributesID, false));

    public decimal GetSuitAddScore() => GetTotalScoreWithoutSuitAdd() * (SuitAdd - 1);

    /// <summary>
    /// The attribute scores go in without skills, which count here only through the flat amount.
    /// That is added after the suit's factor and isn't multiplied: 1000 with a SuitAdd of 1.1 gives
    /// 1100, and 1110 with skills.
    /// </summary>
    public decimal GetTotalScore()
    {
        var score = GetTotalScoreWithoutSuitAdd();
        score += score * (SuitAdd - 1);
        return score + ForSkills;
    }

    decimal GetTotalScoreWithoutSuitAdd()
    {
        var sum = 0m;
        // An attribute that is named twice has the score of its first weight, twice.
        foreach (var (id, _) in attributes) sum += GetAttributeScore(id, enableSkill: false);
        return sum;
    }

    decimal ScoreOf(int attribute, bool enableSkill)
    {
        var (from, bonus, best) = enableSkill ? (scoresWithSkills, factorsWithSkills, leadersWithSkills) : (scores, factors, leaders);
        var sum = 0m;
        for (var equip = 0; equip < equips.Length; equip++)
        {
            var score = from[equip, attribute];
            // Bonuses multiply each other: a piece worth 100 that leads in two tags with factors
            // 1.2 and 1.5 counts 180.
            for (var tag = 0; tag < tags.Length; tag++)
                if (Array.IndexOf(best[tag], equips[equip].TemplateID) >= 0) score *= bonus[tag];
            sum += score;
        }
        return sum / Conflict;
    }

    float CalcTagAdd(int tag)
    {
        var count = 0;
        foreach (var equip in equips)
            if (Has(equip, tag)) count++;
        // The count stops at MostTagged, so the table needs no rows beyond 15. With no tagged
        // piece it isn't asked, and nothing is logged as missing.
        return count == 0 ? 0 : tables.TagAdd(Math.Min(count, MostTagged));
    }

    decimal CalcConflict()
    {
        if (tags.Length == 0) return 1;
        var sum = 0m;
        foreach (var equip in equips)
        {
            if (equip.Tags is not { Length: > 0 }) continue;
            // Only the worst pair of a topic's tag and an own tag counts for a piece. Both lists
            // have entries here, so this start value is replaced before it reaches the conversion
            // to decimal, which it would overflow.
            var worst = float.MinValue;
            foreach (var own in equip.Tags)
                foreach (var (topic, _) in tags) worst = Math.Max(worst, tables.Conflict(topic, own));
            // A kind with a Conflict of 0.5 and a worst clash of 0.8 adds 0.4; alone, that divides
            // the score by 1.4.
            if (worst != 0) sum += (decimal)tables.Base(equip.EquipType).Conflict.Value * (decimal)worst;
        }
        return 1 + Math.Min(HighestConflict, sum);
    }

    /// <summary>
    /// Counts for each piece how many share its suit, itself included. Suits 7, 7, 7 and 9 give 3,
    /// which picks the table's row. A SuitID of 0 or less is no suit, and without any the factor is
    /// 1.
    /// </summary>
    decimal CalcSuitAdd()
    {
        var largest = 0;
        foreach (var equip in equips)
        {
            if (equip.SuitID <= 0) continue;
            var size = 0;
            foreach (var other in equips)
                if (other.SuitID == equip.SuitID) size++;
            largest = Math.Max(largest, size);
        }
        return largest == 0 ? 1 : tables.SuitAdd(largest);
    }

    decimal[,] CalcAllEquipBaseScore(KeyValuePair<int, float>[] bonusEquips)
    {
        var all = new decimal[equips.Length, attributes.Length];
        for (var equip = 0; equip < equips.Length; equip++)
        {
            var row = equips[equip];
            var value = (decimal)tables.Base(row.EquipType).BaseScore;
            var stars = tables.Stars(row.Quality);
            // A piece that isn't listed finds an empty pair with the value 0, so its factor stays
            // 1. A listed 0.2 makes it 1.2.
            var bonus = bonusEquips.Length == 0 ? 1 : 1 + (decimal)Array.Find(bonusEquips, pair => pair.Key == row.TemplateID).Value;
            // Where a piece has no grade for an attribute, the entry stays 0. Otherwise all
            // factors multiply: grade 2, base 100, weight 1.5, bonus 1.2 and stars 1 give 360.
            for (var attribute = 0; attribute < attributes.Length; attribute++)
                if (GradeOf(row, attributes[attribute].Id) is { } grade)
                    all[equip, attribute] = tables.Grade(grade) * value * attributes[attribute].Weight * bonus * stars;
        }
        return all;
    }

    decimal[,] AddSkills()
    {
        // A copy, since the scores without skills are still needed for comparison.
        var all = (decimal[,])scores.Clone();
        for (var attribute = 0; attribute < attributes.Length; attribute++)
        {
            if (FirstSkill(skill => skill.AttributeAdd, attributes[attribute].Id) is not { } skill) continue;
            // For an attribute AddCount is a factor; for a tag, CalcTagFactors adds it to the
            // table's figure.
            var factor = (decimal)skill.AddCount;
            for (var equip = 0; equip < equips.Length; equip++) all[equip, attribute] *= factor;
        }
        return all;
    }

    /// What a piece that earns a tag's bonus is multiplied by.
    decimal[] CalcTagFactors(float[] tagAdds, bool enableSkill)
    {
        var all = new decimal[tags.Length];
        for (var tag = 0; tag < tags.Length; tag++)
        {
            var skill = enableSkill ? FirstSkill(skill => skill.TagAdd, tags[tag].Id) : null;
            // A table figure of 0.1, a skill of 0.2 and a topic weight of 0.5 give 1 + 0.3 * 1.5 =
            // 1.45.
            all[tag] = 1 + ((decimal)tagAdds[tag] + (decimal)(skill?.AddCount ?? 0)) * (1 + (decimal)tags[tag].Weight);
        }
        return all;
    }

    /// For each tag the pieces that earn its bonus. Equal ones keep the order in which they were put on.
    int[][] CalcTagAddEquips(decimal[,] scores)
    {
        // Pieces are ranked by their sum over all attributes, before any tag bonus, so the leaders
        // are the same for each attribute.
        var sums = new decimal[equips.Length];
        for (var equip = 0; equip < equips.Length; equip++)
            for (var attribute = 0; attribute < attributes.Length; attribute++) sums[equip] += scores[equip, attribute];

        var best = new int[tags.Length][];
        for (var tag = 0; tag < tags.Length; tag++)
        {
            var id = tags[tag].Id;
            int[] tagged = [.. Enumerable.Range(0, equips.Length).Where(equip => Has(equips[equip], id))];
            // The sort is stable, which keeps equal pieces in order. Up to 15 pieces all earn the
            // bonus and need no ranking.
            if (tagged.Length > MostTagged) tagged = [.. tagged.OrderByDescending(equip => sums[equip]).Take(MostTagged)];
            best[tag] = Array.ConvertAll(tagged, equip => equips[equip].TemplateID);
        }
        return best;
    }

    /// <summary>
    /// The first match in the list wins, so skills for the same id don't add up. Called only once
    /// the constructor has found skills, as the list may be null otherwise.
    /// </summary>
    ISkillBonus? FirstSkill(Func<ISkillBonus, int> what, int id)
    {
        foreach (var skill in skills!)
            if (what(skill) == id) return skill;
        return null;
    }

    static bool Has(EquipItemTemplateData equip, int tag) => equip.Tags != null && Array.IndexOf(equip.Tags, tag) >= 0;

    /// <summary>
    /// Null means that the piece has no grade there and scores nothing; of repeated ids the first
    /// counts.
    /// </summary>
    static string? GradeOf(EquipItemTemplateData equip, int attribute)
    {
        foreach (var (id, grade) in equip.Attributes ?? [])
            if (id == attribute) return grade;
        return null;
    }
}
