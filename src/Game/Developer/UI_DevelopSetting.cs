/*
 * Edits copies of the device's identifier and secret; only Confirm writes them back to DeviceId.
 */
namespace Hemline;

public partial class UI_DevelopSetting
{
    string device = DeviceId.uniqueIdentifier, secret = DeviceId.SecretKey;

    void Confirm()
    {
        DeviceId.SecretKey = secret;
        DeviceId.uniqueIdentifier = device;
        Close();
    }
}
