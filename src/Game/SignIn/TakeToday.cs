/*
 * Tells whether a day's gift can be taken now, and says goodbye until tomorrow unless all days are
 * signed.
 */
namespace Hemline;

public partial class TakeToday
{
    bool CanTake => Array.Exists(days, day => day.CanSign);
    string Goodbye => Array.TrueForAll(days, day => day.IsSigned) ? Texts.Common.OK : Texts.UI_SignIn.Tomorrow;
}
