/*
 * Shows a basket's frame, picture, name and amount, all but the amount looked up by the resource
 * name; the nested factory builds the view from its layout and fills it before handing it out.
 */
using Brannock.Content;

namespace Brannock.Store;

/// <param name="Resource">Names the basket's art.</param>
public sealed record GachaViewData(string Resource, string Amount);

/// <summary>A closed basket on a card, as large as a medium postcard.</summary>
public sealed class GachaView : Component
{
    private Picture m_frame = null!;
    private Picture m_basketPicture = null!;
    private Label m_nameText = null!;
    private Label m_amountText = null!;

    [Inject] private AssetService m_assetService = null!;
    [Inject] private I18NBrannock m_i18N = null!;

    public void SetData(GachaViewData data)
    {
        m_frame.Sprite = m_assetService.GetGachaBgIcon(data.Resource);
        m_basketPicture.Sprite = m_assetService.GetGachaIcon(data.Resource);
        // The resource name is part of the text key: "gold" would look up "gacha.gold.name", so
        // new art needs a text of that name.
        m_nameText.Text = m_i18N.Get($"gacha.{data.Resource}.name");
        m_amountText.Text = data.Amount;
    }

    public sealed class Factory(AssetService assetService, Instantiator instantiator)
    {
        public GachaView Create(Node parent, GachaViewData data)
        {
            ObjectTemplate? template = assetService.GetGachaView();
            var view = instantiator.CreateLayout<GachaView>(template!.Layout, parent);
            view.SetData(data);
            return view;
        }
    }
}
