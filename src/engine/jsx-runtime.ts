/*
 * Turns TSX tags into components: a class goes to `make`, which creates it and assigns the props,
 * while a function is called with the props and returns its component.
 */
import { Component } from './component';
import { make, type PropsOf } from './make';

type ComponentFunction = (props: never) => Component;
type Tag = (new () => Component) | ComponentFunction;

/**
 * `Component` needs a test of its own, as its prototype isn't an instance of itself.
 */
const isClass = (tag: Tag): tag is new () => Component => tag === Component || tag.prototype instanceof Component;

/** Creates the component of a TSX tag at once. There is no virtual DOM. */
export function jsx(tag: Tag, props: object): Component {
  if (isClass(tag)) return make(tag, props);
  const made = tag(props as never);
  if ('name' in props) made.name = String(props.name);
  return made;
}
export { jsx as jsxDEV, jsx as jsxs };

export declare namespace JSX {
  type Element = Component;
  type ElementType = Tag;
  interface ElementClass extends Component {}
  interface ElementChildrenAttribute {
    children: unknown;
  }
  type LibraryManagedAttributes<C, P> = C extends new () => infer I ? PropsOf<I> : P & { name?: string };
}
