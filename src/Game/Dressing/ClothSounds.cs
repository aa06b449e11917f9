/*
 * Picks the sound effect for a kind of clothing. The names are bare, since ClothesList puts
 * "sound/effects/" in front, and a type not listed here sounds like jewellery.
 */
namespace Hemline;

/// How it sounds when a piece is put on or comes off.
public static class ClothSounds
{
    public static string Of(EquipType type) => type switch
    {
        EquipType.XieZi or EquipType.ZuShi => "cloth_shoes",
        EquipType.WaiTao or EquipType.TouFa or EquipType.TouShi or EquipType.TouGu or EquipType.ErDuo or EquipType.WeiJin or EquipType.ShouTao => "cloth_wool",
        EquipType.LianYiQun or EquipType.ShangZhuang or EquipType.QunZi or EquipType.KuZi or EquipType.ChenQun or EquipType.WaZi or EquipType.MianSha => "cloth_silk",
        EquipType.ZhuangRong or EquipType.TieHua or EquipType.PiFu or EquipType.SpecialPose => "twinkle",
        _ => "cloth_jewel",
    };
}
