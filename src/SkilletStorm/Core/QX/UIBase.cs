/*
 * Opens and closes by switching its node's Active flag, in steps that can be overridden.
 */
namespace QX.Tools;

public class UIBase : Component
{
    public virtual void Open() => Node.Active = true;
    public virtual void Close() => Node.Active = false;
}
