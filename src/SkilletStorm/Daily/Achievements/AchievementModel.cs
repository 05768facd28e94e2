using System.Text.Json.Serialization;

namespace SkilletStorm;

public enum AchievementType
{
    Default = -1,
    Star_Count = 1,
    Food_Count = 2,
    Star_Finish_Stage = 3,
}

/// <summary>An achievement with one goal and one reward set for each of its steps.</summary>
public sealed class AchievementModel
{
    public int hide;
    public AchievementType typeAchi = AchievementType.Default;
    public int idAchi;
    public int idRestaurant = -1;
    public string? title;
    public string? content;
    public List<int> goal = [];
    public List<GameRewards> rewards = [];
    public List<string>? triggers;
    public string? icon;

    [JsonIgnore]
    public float percentDone;

    /// <summary>How its texts in the list end. Two of them were reworded under new terms.</summary>
    [JsonIgnore]
    public string TermKey => idAchi switch { 3 => "3_InstantCook", 28 => "28new", _ => DataUtils.Key(idAchi) };
}
