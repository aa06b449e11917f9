namespace Hemline;

// The words of the shop's tables.

public static class Needs
{
    extension(MyShopCustomerData row)
    {
        public string Name => Localization.GetText(row.NameIndex);

        /// The hint that stands beside her while she is dressed.
        public string Desc => Localization.GetText(row.DescIndex);

        /// What one notices when she comes in.
        public string Info => Localization.GetText(row.InfoIndex);

        /// What she says, which isn't what she means.
        public string NeedDesc => Localization.GetText(row.NeedDescIndex);

        /// How it went, when she comes back to tell.
        public string Tells(ServeResult result) => Localization.GetText(result switch
        {
            ServeResult.Understood => row.UnderstoodIndex,
            ServeResult.Nearly => row.NearlyIndex,
            _ => row.MissedIndex,
        });
    }

    extension(MyShopTopicData row)
    {
        public string Name => Localization.GetText(row.NameIndex);

        /// A letter to the player.
        public string Desc => Localization.GetText(row.DescIndex);
    }
}
