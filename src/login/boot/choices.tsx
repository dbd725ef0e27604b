import type { Child } from '../../engine/component';
import { Column } from '../../ui/kit/box';

/** What the player has to do now: below the picture, where the thumb is. */
export const Choices = ({ children }: { children?: Child }) => (
  <Column
    align="center"
    justify="center"
    gap={38}
    style={{ position: 'absolute', left: 0, right: 0, bottom: 90, height: 340 }}
  >
    {children}
  </Column>
);
