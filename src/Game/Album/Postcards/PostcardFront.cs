/*
 * Gives the card as a XieHouPostcard; the cast throws for a PicturePostcard.
 */
namespace Hemline;

public partial class PostcardFront
{
    XieHouPostcard Meeting => (XieHouPostcard)card;
}
