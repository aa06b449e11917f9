using System.Text.Json;
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Http;
using Microsoft.AspNetCore.Routing;
using Nuq;

namespace Hemline.GameServer;

/// The publisher's platform says that somebody has paid there. Anybody could say so: what was paid, and for whom, the platform is asked itself.
public static class PublisherPayments
{
    /// As long as its order is still open there, the platform says it again.
    public static void Map(IEndpointRouteBuilder web, CallServer game) => web.MapPost(PublisherCallback.Path, async (HttpRequest request) =>
    {
        var form = await request.ReadFormAsync();
        return Results.StatusCode(await Take(game, form["userId"].ToString(), form["paymentId"].ToString()) ? StatusCodes.Status200OK : StatusCodes.Status503ServiceUnavailable);
    });

    public static async Task<bool> Take(CallServer game, string user, string id)
    {
        try
        {
            if (PlatformAccess.Read(Path.Combine(game.Options.Data, PublisherCallback.Papers)) is not { } access || user == "" || id == "") return false;
            var payment = (await new BatchApi(access).GetPayment(user, id)).GetFirstEntry();
            if (payment?.paymentId != id || payment.status != PaymentStatus.Completed) return false;
            if (ProductOf(payment) is not { } product) throw new JsonException($"nothing that we sell was paid for with {id}");
            return await game.For(PublisherCallback.PlayerOf(payment.callbackUrl), (player, world) =>
            {
                new PaymentModule(player, world).CreditAway(world.Player(player.Id), $"nuq.{id}", product, world.Now);
                return true;
            });
        }
        catch (Exception error) when (CoreApi.IsFailure(error) || error is Refused)
        {
            Console.Error.WriteLine($"A payment at the publisher's couldn't be checked: {error.Message}");
            return false;
        }
    }

    /// Null unless she has paid the whole price of one thing. It may have become cheaper since.
    static StoreTemplateData? ProductOf(Nuq.Payment payment) => payment is { paymentItems: [{ quantity: 1 } item] }
        ? StoreTemplate.All.FirstOrDefault(product => product.NuqProductID == item.itemId && product.Money <= item.unitPrice) : null;
}
