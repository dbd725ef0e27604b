import type { Child, Component } from '../../engine/component';
import { Box, Column } from './box';
import { Icon } from './icon';
import type { IconName } from './icon-names';
import { Label } from './label';
import type { RichText } from './rich-text';
import { textColor } from './theme';

/** Icon of a feature of the game. A picture that isn't an icon or that is animated is created by a function. */
export type ButtonIcon = IconName | (() => Component);

interface EdgeButtonProps {
  name?: string;
  icon: ButtonIcon;
  /** Text, or a label if the text changes. */
  text: string | Label | RichText;
  /** Component on the icon, such as a red dot. */
  children?: Child;
  /** Component below the text, such as the remaining time. */
  below?: Child;
  onTap: () => void;
}

/** Icon of a feature of the game, on a small dark plate. */
export const IconPlate = ({ icon, children }: { icon?: ButtonIcon; children?: Child }) => (
  <Box skin="activity" justify="center" align="center" style={{ width: 62, height: 62 }}>
    {typeof icon === 'function' ? icon() : icon && <Icon icon={icon} size={46} />}
    {children}
  </Box>
);

/** Button at the edge of the screen, over the world or a map. */
export const EdgeButton = ({ name = '', icon, text, children, below, onTap }: EdgeButtonProps) => (
  <Column name={name} align="center" style={{ width: 84 }} onTap={onTap}>
    <IconPlate icon={icon}>{children}</IconPlate>
    <Box style={{ marginTop: -5 }}>
      {typeof text === 'string' ? <Label look="bar" color={textColor.ink.text} text={text} /> : text}
    </Box>
    {below}
  </Column>
);
