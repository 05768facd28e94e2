using System.Text.Json.Serialization;
using GlobalHearthkits;

namespace Hearthkit;

/// <summary>A number that developers can see and change while the game runs.</summary>
[Serializable]
public sealed class ReferenceVariable
{
    [JsonInclude] string _Key = "";
    [JsonInclude] float _Value;
    bool inited;

    /// <summary>Takes the value that was saved under this key.</summary>
    public void Init(string key)
    {
        inited = true;
        _Key = key;
        VariablesMan.GetData(this);
    }

    public string GetKey() => _Key;
    public int GetInt() => (int)GetFloat();
    /// <summary>Also before <see cref="Init"/>.</summary>
    public float GetFloat_Force() => _Value;

    public float GetFloat()
    {
        CheckInit();
        return _Value;
    }

    public void Set(float value)
    {
        CheckInit();
        _Value = value;
    }

    /// <summary>Also before <see cref="Init"/>.</summary>
    public void Set_Force(float value) => _Value = value;

    void CheckInit()
    {
        if (!inited) throw ExceptionMan.GetException($"not inited yet, key: {_Key}");
    }
}
