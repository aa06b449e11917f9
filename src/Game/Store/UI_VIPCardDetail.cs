/*
 * Looks up the table row of the card it was given.
 */
namespace Hemline;

public partial class UI_VIPCardDetail
{
    StoreVIPCardTemplateData Row => StoreVIPCardTemplate.Row(card);
}
