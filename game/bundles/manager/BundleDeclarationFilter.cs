namespace Gridora.Bundles;

/// <summary>A bundle passes if both its kind and its origin are included.</summary>
[Flags]
public enum BundleDeclarationFilter
{
    None = 0,
    Managed = 2,
    Unmanaged = 4,
    Dependency = 8,
    Declared = 16,
    ManagedDeclared = Managed | Declared,
    UnmanagedDeclared = Unmanaged | Declared,
    All = Managed | Unmanaged | Dependency | Declared,
}
