namespace Vornhollow.Figures;

/// <summary>What everybody keeps on when trousers or shirt are off.</summary>
static class Underwear
{
    public static void Vest(Outfit o)
    {
        var s = o.Sculpt;
        float girth = o.ChestGirth;
        o.Shell(Slot.Paint1, Slot.Paint1, 0.93f);
        s.Lump(Joint.Hips, Slot.Paint1, s[Joint.Hips] + new Vector3(0, 0.07f, 0), new Vector3(o.Waist * 1.16f, o.Waist * 0.9f, o.Waist));
        // Stripes, because any plain colour is somebody's skin.
        for (int i = 0; i < 3; i++)
            s.Paint(
                Slot.Feathers6,
                Vector3.Lerp(s[Joint.Hips] + new Vector3(0, 0.1f, 0), o.Breast, i * 0.5f),
                new Vector3(0.8f, 0.026f, 0.8f)
            );
        s.Paint(Slot.Skin, s[Joint.Neck] + new Vector3(0, 0, girth * 0.6f), new Vector3(girth * 0.5f, 0.09f, girth));
    }

    public static void Shorts(Outfit o)
    {
        var s = o.Sculpt;
        float limb = o.Body.Limbs,
            waist = o.Waist;
        s.NewSkin(0.045f, 0.05f);
        s.Lump(Joint.Hips, Slot.Paint1, s[Joint.Hips] + new Vector3(0, 0.015f, 0), new Vector3(waist * 1.26f, waist * 0.9f, waist * 1.26f));
        s.Both(() =>
        {
            var hem = Vector3.Lerp(s[Joint.LegL], s[Joint.ShinL], 0.7f);
            s.Limb(Joint.LegL, Slot.Paint1, s[Joint.LegL], 0.112f * limb, hem, 0.108f * limb);
        });
    }
}
