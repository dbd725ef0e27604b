import type { Child } from '../../engine/component';
import { Column } from '../../ui/kit/box';

/** Column in the lower part of a login scene, within reach of the thumb, for its buttons. */
export const LoginButtons = ({ children }: { children?: Child }) => (
  <Column
    align="center"
    justify="center"
    gap={38}
    style={{ position: 'absolute', left: 0, right: 0, bottom: 90, height: 340 }}
  >
    {children}
  </Column>
);
