import { Box, Row } from '../../ui/kit/box';
import { SkinPicture } from '../../ui/kit/icon';
import { Label } from '../../ui/kit/label';
import { qualities, textColor } from '../../ui/kit/theme';
import type { GearLine } from '../model/gear-lines';
import { qualityOf } from '../widgets/item-cell';
import type { PairedLine } from './pair-lines';
import './skins';

const { good, bad, hint, muted } = textColor.ink;

const HEIGHT = 34;
const PADDING = 14;
/** The values of a pair meet here, and the gems of refined ones between them. */
const LEFT = 307;
const MIDDLE = 49;

const band = (isBand: boolean) => (isBand ? ({ skin: 'band' } as const) : {});
const gradeOf = ({ quality = 0 }: GearLine): string => qualities[qualityOf(quality)].onInk;
const colorOf = (line: GearLine, usual: string): string => (line.quality === undefined ? usual : gradeOf(line));
const write = (change: number): string => (Math.round(Math.abs(change) * 100) / 100).toLocaleString('en');

/** "▲ 83" in green, or its opposite in red, at the right edge; nothing when both are equal. */
const Arrow = ({ change }: { change: number }) => (
  <Row gap={6}>
    {change !== 0 && <SkinPicture skin={change > 0 ? 'up' : 'down'} tint={change > 0 ? good : bad} />}
    {change !== 0 && <Label look="heavy" color={change > 0 ? good : bad} text={write(change)} />}
  </Row>
);

/** Of refined attributes, in the colour of their grade. */
const Gem = ({ line }: { line?: GearLine }) => (
  <Box style={{ width: 20 }}>{line?.quality !== undefined && <SkinPicture skin="gem" tint={gradeOf(line)} />}</Box>
);

/** What a rating is worth: "(0.83%)". */
const shareOf = (line?: GearLine) => line?.share && <Label look="small" color={hint} text={`(${line.share})`} />;

/** The same attribute of both pieces: their values meet in the middle. */
export const PairRow = ({ line: { text, worn, viewed, change }, isBand }: { line: PairedLine; isBand: boolean }) => (
  <Row {...band(isBand)} style={{ height: HEIGHT, paddingHorizontal: PADDING }}>
    <Row gap={9} justify="flex-end" style={{ width: LEFT }}>
      {worn && <Label look="plate" color={hint} text={text} fit />}
      {shareOf(worn)}
      <Label look="heavy" color={worn ? colorOf(worn, muted) : hint} text={worn?.value ?? '–'} />
    </Row>
    <Row justify="center" style={{ width: MIDDLE }}>
      <Gem line={worn} />
      <Gem line={viewed} />
    </Row>
    <Row gap={9} grow={1}>
      <Label
        look="heavy"
        color={viewed ? colorOf(viewed, change === 0 ? muted : '#FFFFFF') : hint}
        text={viewed?.value ?? '–'}
      />
      {shareOf(viewed)}
      {viewed && <Label look="plate" color={muted} text={text} fit />}
    </Row>
    <Arrow change={change} />
  </Row>
);

export const SingleRow = ({ line: { text, viewed }, isBand }: { line: PairedLine; isBand: boolean }) => (
  <Row {...band(isBand)} justify="space-between" style={{ height: HEIGHT, paddingHorizontal: PADDING }}>
    <Row gap={8}>
      {viewed?.quality !== undefined && <Gem line={viewed} />}
      <Label look="plate" color={muted} text={text} />
    </Row>
    <Row gap={8}>
      <Label look="heavy" color={viewed ? colorOf(viewed, '#FFFFFF') : hint} text={viewed?.value ?? ''} />
      {shareOf(viewed)}
    </Row>
  </Row>
);

/** The answer to the question for which a tip is opened. */
export const ChangePlate = ({ change }: { change: number }) => (
  <Row
    name="change"
    skin={change > 0 ? 'gain' : 'loss'}
    gap={8}
    justify="center"
    style={{ height: 52, minWidth: 104, paddingHorizontal: 16 }}
  >
    <SkinPicture skin={change > 0 ? 'up' : 'down'} tint="#FFFFFF" />
    <Label look="count" color="#FFFFFF" text={write(change)} />
  </Row>
);
