/** Something that each of them has for himself, such as his book of skills. It is made when it is first asked for. */
export function oneForEach<Owner extends object, Thing>(make: (owner: Owner) => Thing): (owner: Owner) => Thing {
  const things = new WeakMap<Owner, Thing>();
  return (owner) => {
    const thing = things.get(owner) ?? make(owner);
    things.set(owner, thing);
    return thing;
  };
}
