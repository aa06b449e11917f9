/*
 * Leads the player on to the inquiry and then closes itself.
 */
namespace Hemline;

public partial class UI_AppEvaluateTips
{
    const string LogoPath = "banners/logo-small";

    void Write()
    {
        Global.OpenInquiry();
        Close();
    }
}
