/**
 * Returns a function that finds the object which belongs to an owner, such as a character's skillbook. The object is
 * created on first use.
 */
export function oneForEach<Owner extends object, Thing>(make: (owner: Owner) => Thing): (owner: Owner) => Thing {
  const things = new WeakMap<Owner, Thing>();
  return (owner) => {
    const thing = things.get(owner) ?? make(owner);
    things.set(owner, thing);
    return thing;
  };
}
