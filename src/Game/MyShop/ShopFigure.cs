namespace Hemline;

/// Somebody who is dressed in the shop over clothes of her own.
public abstract class ShopFigure : CharacterBase
{
    /// Without these nobody goes home.
    const EquipPosition Needed = EquipPosition.TouFa | EquipPosition.ShangZhuang | EquipPosition.QunZi | EquipPosition.XieZi;

    protected ShopFigure(int[] equips)
    {
        OriginEquips = Array.ConvertAll(equips, EquipItemManager.CreateEquipItem);
        CurrentEquipSolution = EquipSolution1;
        foreach (var equip in OriginEquips) EquipOn(equip);
    }

    /// What she has come in.
    public EquipItem[] OriginEquips { get; }
    public EquipSolution EquipSolution1 { get; } = new(1);

    /// Whatever is taken off her, her own clothes come back; only her hat may stay on its hook.
    public override void CoverBareParts(EquipSolution outfit)
    {
        foreach (var own in OriginEquips)
            if (own.Position.Meets(Needed) && !own.Position.Meets(outfit.PositionMask)) outfit.AddEquip(own);
        base.CoverBareParts(outfit);
    }
}
