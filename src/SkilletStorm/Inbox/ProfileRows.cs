namespace SkilletStorm;

/// <summary>An avatar picture that the player can choose.</summary>
public sealed class UserAvatarData
{
    public int id;
    public string? icon;
}

public sealed class ModelTrophy
{
    public int id;
    public string? name_cup;
    public string? name_shadow;
    public string? name_bg;
    public string? infor;
}

public sealed class LanguageData
{
    public int id;
    public string? name;
    public string? display;
    public string? icon;
}

/// <summary>A news page, with a link for its button when it has one.</summary>
public sealed class ModelWhatNew
{
    public string? title;
    public string? img_name;
    public string? txt_button;
    public string? content;
    public int is_link;
    public string? link_android;
    public string? link_ios;
}
