/*
 * Lists card sizes whose names AssetService.GetCardView puts into prefab paths.
 */
namespace Brannock.Content;

public enum CardViewType { Big, Medium, Small }
