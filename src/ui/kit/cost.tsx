import { MyUtils } from '../../core/my-utils';
import type { Node } from '../../engine/node';
import { Image } from '../../engine/pictures/image';
import { Row } from './box';
import { Icon } from './icon';
import type { IconName } from './icon-names';
import { Label } from './label';
import { textColor } from './theme';

const { good, bad, muted } = textColor.vellum;

export interface Cost {
  icon?: IconName;
  /** URL of an item's picture, in place of the icon. */
  picture?: string;
  /** Frame name of a built-in picture, in place of the icon. */
  frame?: string;
  have: number;
  need: number;
  /** Shows "2,670 · you have 200K" in place of "200K / 2,670". */
  isWorded?: boolean;
  /** Stands in place of "you have" if somebody else pays, such as the guild. */
  haveText?: string;
  /** Called on a tap while the player has too little: offers more of the currency or item. */
  onShort?: () => void;
  /** Called on a tap while the player has enough: explains the currency or item. */
  onTell?: (target: Node) => void;
}

export const CostView = ({
  icon,
  picture,
  frame,
  have,
  need,
  isWorded,
  haveText = 'you have',
  onShort,
  onTell,
}: Cost) => (
  <Row
    gap={6}
    {...(have < need && { skin: 'short', style: { height: 48, paddingHorizontal: 12 } })}
    {...(have < need && onShort ? { onTap: onShort } : onTell && { onTap: ({ node }) => onTell(node) })}
  >
    {icon && <Icon icon={icon} size={40} />}
    {frame && <Image frame={frame} style={{ width: 40, height: 40 }} />}
    {picture && <Image src={picture} style={{ width: 40, height: 40 }} />}
    {isWorded && [
      <Label look="heavy" text={MyUtils.formatNum2(need)} />,
      <Label color={muted} text={`· ${haveText}`} />,
    ]}
    <Label color={have < need ? bad : good} text={MyUtils.formatNum2(have)} />
    {!isWorded && <Label look="heavy" text={`/ ${MyUtils.formatNum2(need)}`} />}
  </Row>
);

interface CostLineProps {
  text: string;
  costs: readonly Cost[];
  /** Requirement that isn't met yet. Stands in place of the text. */
  lacks?: string;
}

/** Prices that don't fit beside each other wrap into the next line. */
const wrappedLineStyle = {
  minHeight: 56,
  maxWidth: '100%',
  flexWrap: 'wrap',
  alignContent: 'center',
  rowGap: 4,
} as const;

/** Price of an action, beside what the player has. */
export const CostLine = ({ text, costs, lacks }: CostLineProps) => (
  <Row gap={16} justify="center" style={wrappedLineStyle}>
    {lacks ? <Label look="heavy" color={bad} text={lacks} /> : <Label color={muted} text={text} />}
    {costs.map((cost) => (
      <CostView {...cost} />
    ))}
  </Row>
);
