/**
 * Returns a function that gives each owner an object of his own, such as a character's skillbook. The object is created
 * on first use.
 */
export function oneForEach<Owner extends object, Thing>(make: (owner: Owner) => Thing): (owner: Owner) => Thing {
  const things = new WeakMap<Owner, Thing>();
  return (owner) => {
    const thing = things.get(owner) ?? make(owner);
    things.set(owner, thing);
    return thing;
  };
}
