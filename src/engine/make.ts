import type { Child, Component } from './component';
import type { Style } from './flex';

type IfEqual<X, Y, Then> = (<T>() => T extends X ? 1 : 2) extends <T>() => T extends Y ? 1 : 2 ? Then : never;
/** `K` if the field can be written, `never` if it is read-only. */
type Writable<C, K extends keyof C> = IfEqual<{ [Q in K]: C[K] }, { -readonly [Q in K]: C[K] }, K>;
/** Functions can be set in TSX only if their names say so: `onTap`, `renderRow`, `makeCell`. */
type CallbackName<K> = K extends `${'on' | 'render' | 'make'}${Capitalize<string>}` ? K : never;

interface CommonProps {
  name?: string;
  style?: Style;
  children?: Child;
}

/** Properties that can be set on a component in TSX. */
export type PropsOf<C> = CommonProps & {
  [K in Exclude<keyof C, keyof CommonProps> as NonNullable<C[K]> extends (...args: never[]) => unknown
    ? CallbackName<K>
    : Writable<C, K>]?: C[K];
};

/** Creates a component like its tag in TSX, but with the component's own type. For parts that are kept in fields. */
export const make = <C extends Component>(type: new () => C, settings: PropsOf<C>): C =>
  Object.assign(new type(), settings);
