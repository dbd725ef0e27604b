import type { Child, Component } from './component';
import type { Style } from './flex';

type IfEqual<X, Y, Then> = (<T>() => T extends X ? 1 : 2) extends <T>() => T extends Y ? 1 : 2 ? Then : never;
/** A field that can be written, told apart from a read-only one. */
type Writable<C, K extends keyof C> = IfEqual<{ [Q in K]: C[K] }, { -readonly [Q in K]: C[K] }, K>;
/** Functions count as settings only when their name says so: `onTap`, `renderRow`, `makeCell`. */
type Setting<K> = K extends `${'on' | 'render' | 'make'}${Capitalize<string>}` ? K : never;

interface Common {
  name?: string;
  style?: Style;
  children?: Child;
}

/** What may be set on a component in TSX. */
export type Settings<C> = Common & {
  [K in Exclude<keyof C, keyof Common> as NonNullable<C[K]> extends (...args: never[]) => unknown
    ? Setting<K>
    : Writable<C, K>]?: C[K];
};

/** The same as the tag in TSX, with the component's own type: for parts that are fields. */
export const make = <C extends Component>(type: new () => C, settings: Settings<C>): C =>
  Object.assign(new type(), settings);
