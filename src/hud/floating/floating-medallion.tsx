import { make } from '../../engine/make';
import { Column, Row } from '../../ui/kit/box';
import type { IconName } from '../../ui/kit/icon-names';
import { Medallion } from '../../ui/kit/medallion';
import { RichText } from '../../ui/kit/rich-text';
import { Seal } from '../../ui/kit/seal';

interface FloatingMedallionProps {
  icon: IconName;
  /** Text with markup on the button. */
  rich?: string;
  /** Number of notices that wait for the player. */
  count?: number;
  /** Something has happened that the button leads to: a bubble with "!" says so. */
  isCalling?: boolean;
  /**
   * The button stands at the right edge of the screen: the bubble is on its left, and the text doesn't hang out below
   * the button.
   */
  isAtRight?: boolean;
  size?: number;
  onTap: () => void;
}

/** Round button over the joystick, or on the edge of a page. */
export function FloatingMedallion({
  icon,
  rich,
  count = 0,
  isCalling,
  isAtRight,
  size = 72,
  onTap,
}: FloatingMedallionProps) {
  const seal = new Seal();
  if (count) seal.count = count;
  return (
    <Column onTap={onTap}>
      {make(Medallion, { size, ground: 'portraitInk', icon })}
      {rich && (
        <Row justify="center" style={{ position: 'absolute', left: -20, right: -20, bottom: isAtRight ? 0 : -8 }}>
          <RichText ground="map" look="chip" text={rich} />
        </Row>
      )}
      {seal}
      {isCalling && (
        <Row
          skin="tooltip"
          style={{
            position: 'absolute',
            [isAtRight ? 'right' : 'left']: size + 8,
            top: 8,
            height: 56,
            paddingHorizontal: 16,
          }}
        >
          <RichText ground="ink" text="!" />
        </Row>
      )}
    </Column>
  );
}
