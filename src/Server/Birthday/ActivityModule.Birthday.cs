/*
 * Answers the birthday calls through a BirthdayParty built anew for each; what lasts is in the
 * player's visits and the stored wishes.
 */
namespace Hemline.GameServer;

public sealed partial class ActivityModule
{
    public BirthdayInfo getInfoOfBirthday(int id) => new(PartyOf(id).Tell());

    public BirthdayInfo doWishOfBirthday(int id)
    {
        var party = PartyOf(id);
        // This may also post an earlier day's unchosen gift, so Tell has to come after it.
        party.Wish();
        return new(party.Tell());
    }

    public BirthdayGetRewardData getWishedRewardOfBirthday(int id, int index)
    {
        var party = PartyOf(id);
        var items = party.Take(index);
        return new(party.Tell(), index, items);
    }

    public BirthdayGetRewardData getGlobalRewardOfBirthday(int id, int index)
    {
        var party = PartyOf(id);
        // Claimed before Tell, so that the reply already lists this step; index counts from 0.
        var items = party.Claim(index);
        return new(party.Tell(), index, items);
    }

    BirthdayParty PartyOf(int id) => new(player, world, Enter(id, ActivityType.BirthdayParty, ErrorCode.ActivityOver));
}
