namespace Vornhollow.Game;

/// <summary>One skill: what it is good for, its level and the price of the next.</summary>
public class SkillCell : GameWidget
{
    public Button infoButton = null!,
        upButton = null!;
    public Widget slot = null!;
    public Image iconImage = null!;
    public Icon skillPointImage = null!;
    public Label plusLabel = null!,
        nameLabel = null!,
        descriptionLabel = null!,
        levelLabel = null!,
        levelUpPriceLabel = null!;
    public Particles sparks = null!;

    public void Setup(Skill skill, string look)
    {
        var skills = gameController.skillController;
        var type = skill.skillType;
        int price = skills.GetSkillLevelUpCost(type);
        int level = skills.GetSkillLevel(type) + skills.GetRaceSkillBonus(gameController.characterController.characterRace, type);
        string levelText = $"{Texts.Get("Account/LevelShort")} {level}";

        ResourcesUtil.LoadSpriteAsync(skill.icon, iconImage);
        slot.Look = Theme.Look(look);
        nameLabel.Text = skill.GetDisplayName();
        descriptionLabel.Text = skills.GetDescription(type);
        levelLabel.Text = level > skill.level.GetValue() ? $"<color=green>{levelText}</color>" : levelText;

        upButton.Enabled = skills.CanUpgrade(type);
        levelUpPriceLabel.Text = price > 0 ? $"-{price}" : Texts.ToCapitals(Texts.Get("General/Max"));
        plusLabel.Active = skillPointImage.Active = price > 0;
    }

    public void Celebrate()
    {
        slot.Play("pop");
        sparks.Burst();
    }

    [Sample]
    private void RaisedByTheFolk() => Setup(gameController.skillController.GetSkill(SkillType.Accuracy)!, "epic");
}
