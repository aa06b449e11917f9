namespace Hemline;

/// One item that the player owns, or that a window only shows.
public class ItemBase(ItemBaseTemplateData row)
{
    const uint NewFlag = 1;

    /// The server's name for an owned item; 0 for one that is only shown.
    public long Guid { get; set; }
    public uint Property { get; set; }
    public ulong GetTime { get; set; }

    /// Zero is never.
    public ulong EndTime { get; set; }

    public virtual int Num { get; set; }
    public virtual int Quality => row.Quality;

    /// How many the player may spend.
    public virtual int CanConsumeNum => Num;

    /// Obtained, and not yet looked at.
    public bool IsNew => (Property & NewFlag) != 0;

    public int TemplateID => row.TemplateID;
    public ItemType Type => row.Type;
    public string Name => Localization.GetText(row.NameIndex);
    public string Description => row.DescriptionIndex == "" ? "" : Localization.GetText(row.DescriptionIndex);
    public string IconPath => row.IconPath;
    public string ExtParam1 => row.ExtParam1;
    public string ExtParam2 => row.ExtParam2;
    public string ExtParam3 => row.ExtParam3;
    public string ExtParam4 => row.ExtParam4;
    public string ExtParam5 => row.ExtParam5;
    public string ExtParam6 => row.ExtParam6;
    public string ExtParam7 => row.ExtParam7;
    public bool InPackage => row.InPackage == 1;
    public ulong ShowLastTime => row.ShowLastTime;

    public bool LastsAt(long now) => EndTime == 0 || EndTime > (ulong)now;
}
