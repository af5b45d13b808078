namespace Ravok.Rules;

/// <summary>Id = purchase code (recharge code of an order).</summary>
public sealed class ProductIdTableData : TableDataBase
{
    /// <summary>Price label.</summary>
    [TextId(Optional = true)]
    public int priceText;

    /// <summary>Name on the payment sheet, for products that no offer names.</summary>
    [TextId(Optional = true)]
    public int nameText;

    /// <summary>Price in yuan, sent as order amount and reported as revenue.</summary>
    public float priceCN;

    /// <summary>Unused; price in US dollars.</summary>
    public float priceUS;

    /// <summary>Product name sent with the order and shown when paying.</summary>
    public string productName;

    /// <summary>Product description sent with the order and shown when paying.</summary>
    public string productDescription;

    /// <summary>Android store's product id, sent with the order.</summary>
    public string googlePlayProductId;

    /// <summary>Unused; iOS store's product id.</summary>
    public string? iOSProductId;

    /// <summary>Unused; further store product ids.</summary>
    public List<string>? otherProductId;
}
