import { ConfigManager } from '../../../core/tables/config-manager';
import type { Component } from '../../../engine/component';
import { make } from '../../../engine/make';
import { Box, Row } from '../../../ui/kit/box';
import { Button } from '../../../ui/kit/button';
import { Icon, SkinPicture } from '../../../ui/kit/icon';
import { Label } from '../../../ui/kit/label';
import { Seal } from '../../../ui/kit/seal';
import { color } from '../../../ui/kit/theme';
import { Stamp } from '../../../ui/offers/stamp';
import { GiftCells } from '../../../ui/rewards/gift-cells';
import '../../../ui/rewards/skins';
import type { ChainRow } from '../tables';

export const TRAY_GAP = 26;
export const TRAY_HEIGHT = 112;
const BUTTON_WIDTH = 150;
export const LOCK_SIZE = 40;
const TAKEN_TRAY_ALPHA = 0.5;
/** Tints of the trays from top to bottom. Each one is darker than the one above. */
const TRAY_TINTS = ['#FFFFFF', '#E2DAEC', '#CCC2DE', '#B8ADD0', '#A699C2', '#9588B6'];

interface TrayProps {
  row: Readonly<ChainRow>;
  /** Index of the tray on the ropes, from the top. */
  depth: number;
  /** Distance to the pack that can be taken now. −1: this pack has been taken. */
  turn: number;
  onTake: (button: Component) => void;
}

/** Tray with a pack on the ropes. Only the pack that can be taken has a button. */
export const Tray = ({ row: { id, awards, currPrice }, depth, turn, onTake }: TrayProps) => {
  const price = currPrice ? ConfigManager.replaceHaiWaiPrice(currPrice) : 'Free';
  const cells = make(GiftCells, { size: 76, items: awards });
  if (turn < 0) cells.node.alpha = TAKEN_TRAY_ALPHA;
  const tray = (
    <Row
      name={`bundle${id}`}
      skin={turn ? 'card' : 'cardBest'}
      style={{ height: TRAY_HEIGHT, marginHorizontal: 30, paddingHorizontal: 20, paddingBottom: 4 }}
    >
      {cells}
      <Box grow={1} />
      {turn < 0 && <Stamp text="Claimed" />}
      {!turn && (
        <Button
          name="getGiftBtn"
          text={price}
          look="primary"
          size="small"
          style={{ width: BUTTON_WIDTH }}
          onTap={onTake}
        >
          {!currPrice && <Seal count={0} />}
        </Button>
      )}
      {turn > 0 && (
        <Row gap={8} justify="center" style={{ width: BUTTON_WIDTH }}>
          <Icon icon="lock" size={LOCK_SIZE} />
          <Label look="heading" color={color.ink7} text={price} fit />
        </Row>
      )}
    </Row>
  );
  tray.node.tint = TRAY_TINTS[Math.min(depth, TRAY_TINTS.length - 1)]!;
  return (
    <Box style={{ flexDirection: 'column' }}>
      {tray}
      {depth > 0 && (
        <Row
          justify="center"
          style={{ position: 'absolute', left: 0, right: 0, top: 2 - TRAY_GAP, height: TRAY_GAP - 4 }}
        >
          <SkinPicture skin="down" tint={color.gold3} />
        </Row>
      )}
    </Box>
  );
};
