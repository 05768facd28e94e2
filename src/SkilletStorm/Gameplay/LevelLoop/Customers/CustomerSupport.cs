namespace SkilletStorm;

/// <summary>Customers wait below it for their first level.</summary>
public sealed class CustomerSupport : SingletonPersistent<CustomerSupport>;
