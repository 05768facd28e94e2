/*
 * Gives callers a public way to the input's own SelectAll.
 */
namespace SkilletStorm;

public sealed class PlainInputFieldExtension : TextInput
{
    public void SelectAllText() => SelectAll();
}
