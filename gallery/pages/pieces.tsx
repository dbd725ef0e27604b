/*
 * Sets out the small building blocks of the interface in their variants: buttons, chips, switches,
 * bars, item cells, seals and a toast. Nothing here keeps state or reacts to a tap on a button,
 * since no handlers are passed. The rows of cells and quality names are built from the theme's own
 * list, so a quality added there appears here without further work.
 */
import { ProgressBar } from '../../src/ui/kit/bar';
import { Column, Row } from '../../src/ui/kit/box';
import { Button } from '../../src/ui/kit/button';
import { Chip } from '../../src/ui/kit/chip';
import { Checkbox, Switch } from '../../src/ui/kit/form';
import { ItemCell } from '../../src/ui/kit/item-cell';
import { Label } from '../../src/ui/kit/label';
import { Toast } from '../../src/ui/kit/overlays';
import { Seal } from '../../src/ui/kit/seal';
import { type QualityId, qualities } from '../../src/ui/kit/theme';
import { items } from '../items';
import type { Page } from '../page';

/**
 * Object keys are strings even where the theme uses numbers, so "5" has to become 5 before it can
 * serve as a `QualityId`. Whole-number keys come in ascending order, which orders both rows below.
 */
const ids = Object.keys(qualities).map(Number) as QualityId[];

/**
 * The cells share one sample item. Its quality and count are overridden after the spread, so the
 * cell of quality 4 also shows a count of 4, and the one of quality 5 is selected. The text on a
 * bar is passed separately from `part` and isn't worked out from it, so a changed value needs
 * both. The seals cover a small count, one of three digits, and zero.
 */
const Pieces = () => (
  <Column gap={20}>
    <Row gap={24}>
      <Button text="Primary" look="primary" grow={1} />
      <Button text="Secondary" grow={1} />
    </Row>
    <Row gap={24}>
      <Button text="Delete" look="danger" grow={1} />
      <Button text="Disabled" active={false} grow={1} />
    </Row>
    <Row gap={16}>
      <Button text="Claim" look="primary" size="small" />
      <Button text="View" size="small" />
      <Button text="Leave" look="danger" size="small" />
      <Button text="Away" active={false} size="small" />
      <Chip text="Lv 52" />
      <Chip green text="New" />
    </Row>
    <Row gap={24}>
      <Switch on />
      <Switch />
      <Checkbox on text="Ticked" />
      <Checkbox />
    </Row>
    <Row gap={24}>
      <ProgressBar kind="health" part={0.78} text="8,214 / 10,020" grow={1} />
      <ProgressBar kind="mana" part={0.6} text="Mana 60%" grow={1} />
    </Row>
    <Row gap={24}>
      <ProgressBar kind="rage" part={0.45} grow={1} />
      <ProgressBar kind="energy" part={0.7} grow={1} />
    </Row>
    <Row gap={9}>
      {ids.map((quality) => (
        <ItemCell content={{ ...items[2]!, quality, count: quality }} selected={quality === 5} />
      ))}
    </Row>
    <Row gap={16}>
      {ids.map((id) => (
        <Label look="heading" color={qualities[id].onVellum} text={qualities[id].name} />
      ))}
    </Row>
    <Row gap={24}>
      <Row style={{ width: 60, height: 60 }}>
        <Seal count={3} />
      </Row>
      <Row style={{ width: 60, height: 60 }}>
        <Seal count={120} />
      </Row>
      <Row style={{ width: 40, height: 60 }}>
        <Seal count={0} />
      </Row>
    </Row>
    <Row>
      <Toast icon="done" text="Friend request sent to" highlight="Corin" />
    </Row>
  </Column>
);

export const page: Page = { title: 'Pieces', place: 1, make: () => <Pieces /> };
