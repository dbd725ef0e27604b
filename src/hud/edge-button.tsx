import type { Child } from '../engine/component';
import { Box, Column } from '../ui/kit/box';
import { Icon } from '../ui/kit/icon';
import type { IconName } from '../ui/kit/icon-names';
import { Label } from '../ui/kit/label';
import { textColor } from '../ui/kit/theme';

interface EdgeButtonProps {
  name: string;
  icon: IconName;
  text: string;
  /** Stands on the picture, such as a red dot. */
  children?: Child;
  onTap: () => void;
}

/** A button at the edge of the screen that leads somewhere. */
export const EdgeButton = ({ icon, text, children, onTap }: EdgeButtonProps) => (
  <Column align="center" style={{ width: 84 }} onTap={onTap}>
    <Box skin="activity" justify="center" align="center" style={{ width: 62, height: 62 }}>
      <Icon icon={icon} size={46} />
      {children}
    </Box>
    <Box style={{ marginTop: -5 }}>
      <Label look="bar" color={textColor.ink.text} text={text} />
    </Box>
  </Column>
);
