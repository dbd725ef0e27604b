import { Box, Row } from '../../ui/kit/box';
import { SkinPicture } from '../../ui/kit/icon';
import { Label } from '../../ui/kit/label';
import { qualities, textColor } from '../../ui/kit/theme';
import type { GearLine } from '../model/gear-lines';
import { qualityOf } from '../widgets/item-cell';
import type { PairedLine } from './pair-lines';
import './skins';

const { good, bad, hint, muted } = textColor.ink;

const ROW_HEIGHT = 34;
const ROW_PADDING = 14;
/** Width of the column for the worn piece. Its values end at the middle of the row. */
const WORN_COLUMN_WIDTH = 307;
/** Width between both values, for the gems of refined attributes. */
const GEM_COLUMN_WIDTH = 49;

const bandSkin = (isBand: boolean) => (isBand ? ({ skin: 'band' } as const) : {});
const gradeColorOf = ({ quality = 0 }: GearLine): string => qualities[qualityOf(quality)].onInk;
const colorOf = (line: GearLine, usual: string): string => (line.quality === undefined ? usual : gradeColorOf(line));
const changeText = (change: number): string => (Math.round(Math.abs(change) * 100) / 100).toLocaleString('en');

/** Difference at the right edge of a row: "▲ 83" in green, or an arrow down in red. Empty if both values are equal. */
const DifferenceArrow = ({ change }: { change: number }) => (
  <Row gap={6}>
    {change !== 0 && <SkinPicture skin={change > 0 ? 'up' : 'down'} tint={change > 0 ? good : bad} />}
    {change !== 0 && <Label look="heavy" color={change > 0 ? good : bad} text={changeText(change)} />}
  </Row>
);

/** Gem beside a refined attribute, in the colour of its grade. */
const GradeGem = ({ line }: { line?: GearLine }) => (
  <Box style={{ width: 20 }}>{line?.quality !== undefined && <SkinPicture skin="gem" tint={gradeColorOf(line)} />}</Box>
);

/** Percentage that a rating gives: "(0.83%)". */
const percentageLabel = (line?: GearLine) =>
  line?.share && <Label look="small" color={hint} text={`(${line.share})`} />;

/** Row that compares an attribute of both pieces. Their values meet in the middle. */
export const PairRow = ({ line: { text, worn, viewed, change }, isBand }: { line: PairedLine; isBand: boolean }) => (
  <Row {...bandSkin(isBand)} style={{ height: ROW_HEIGHT, paddingHorizontal: ROW_PADDING }}>
    <Row gap={9} justify="flex-end" style={{ width: WORN_COLUMN_WIDTH }}>
      {worn && <Label look="plate" color={hint} text={text} fit />}
      {percentageLabel(worn)}
      <Label look="heavy" color={worn ? colorOf(worn, muted) : hint} text={worn?.value ?? '–'} />
    </Row>
    <Row justify="center" style={{ width: GEM_COLUMN_WIDTH }}>
      <GradeGem line={worn} />
      <GradeGem line={viewed} />
    </Row>
    <Row gap={9} grow={1}>
      <Label
        look="heavy"
        color={viewed ? colorOf(viewed, change === 0 ? muted : '#FFFFFF') : hint}
        text={viewed?.value ?? '–'}
      />
      {percentageLabel(viewed)}
      {viewed && <Label look="plate" color={muted} text={text} fit />}
    </Row>
    <DifferenceArrow change={change} />
  </Row>
);

export const SingleRow = ({ line: { text, viewed }, isBand }: { line: PairedLine; isBand: boolean }) => (
  <Row {...bandSkin(isBand)} justify="space-between" style={{ height: ROW_HEIGHT, paddingHorizontal: ROW_PADDING }}>
    <Row gap={8}>
      {viewed?.quality !== undefined && <GradeGem line={viewed} />}
      <Label look="plate" color={muted} text={text} />
    </Row>
    <Row gap={8}>
      <Label look="heavy" color={viewed ? colorOf(viewed, '#FFFFFF') : hint} text={viewed?.value ?? ''} />
      {percentageLabel(viewed)}
    </Row>
  </Row>
);

/** Plate with the difference in score between two pieces. */
export const ChangePlate = ({ change }: { change: number }) => (
  <Row
    name="change"
    skin={change > 0 ? 'gain' : 'loss'}
    gap={8}
    justify="center"
    style={{ height: 52, minWidth: 104, paddingHorizontal: 16 }}
  >
    <SkinPicture skin={change > 0 ? 'up' : 'down'} tint="#FFFFFF" />
    <Label look="count" color="#FFFFFF" text={changeText(change)} />
  </Row>
);
