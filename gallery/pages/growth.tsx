/*
 * Demonstrates the parts with which something is raised tier by tier: stars, a table of gains,
 * price tags and a foot with the costs. `level` and `crystals` are the whole state, and all
 * changes to them go through `show`, which then fills the stars, the table and the foot. The
 * buttons with price tags are there to be looked at and have no handler.
 */
import { make } from '../../src/engine/make';
import { Column, Row } from '../../src/ui/kit/box';
import { Button } from '../../src/ui/kit/button';
import { type Growth, GrowthTable } from '../../src/ui/kit/growth-table';
import { Label } from '../../src/ui/kit/label';
import { Heading } from '../../src/ui/kit/panel';
import { PriceTag } from '../../src/ui/kit/price-tag';
import { Stars } from '../../src/ui/kit/stars';
import { StepFoot } from '../../src/ui/kit/step-foot';
import { textColor } from '../../src/ui/kit/theme';
import { MsgManager } from '../../src/ui/messages/msg-manager';
import type { Page } from '../page';

const MAX_LEVEL = 5;
const COST = 40;
/**
 * Gain per tier. The total is the tier times the gain, so Strength stands at 24 in tier 2 and at
 * 36 in tier 3.
 */
const attributes = [
  ['Strength', 12],
  ['Stamina', 8],
  ['Armor', 5],
  ['Crit', 3],
] as const;

/** Components for everything that grows step by step: what a step gives, and what it costs. */
class Growing extends Column {
  private readonly stars = new Stars();
  private readonly table = new GrowthTable();
  /**
   * The foot reports a tap through one of two callbacks: `onStep` raises the tier, `onShort` tells
   * where crystals come from.
   */
  private readonly foot = make(StepFoot, {
    text: 'Temper',
    beside: <Button text="Begin anew" grow={1} onTap={() => this.show(1, 118)} />,
    onStep: () => this.step(),
    onShort: () => MsgManager.showText('Crystals grow in the Sunken Crypt'),
  });
  private level = 1;
  private crystals = 0;

  view = () => {
    this.gap = 18;
    this.grow = 1;
    this.show(1, 118);
    return [
      <Heading text="What a step gives">{this.stars}</Heading>,
      this.table,
      <Heading text="What it costs" />,
      <Row gap={24} style={{ marginTop: 12 }}>
        <Button text="Reset" grow={1}>
          <PriceTag text="Free" />
        </Button>
        <Button text="Learn" look="primary" grow={1}>
          <PriceTag text="1 of 5 points" />
        </Button>
        <Button text="Summon" grow={1}>
          <PriceTag icon="diamonds" text="540" isShort />
        </Button>
      </Row>,
      <Label color={textColor.vellum.muted} text="Three steps are paid for, then something is short." wrap />,
      this.foot,
    ];
  };

  /**
   * Has no check of its own and relies on the foot to call it at the right time. The highlight
   * comes after `show`, because `show` replaces the rows of the table.
   */
  private step(): void {
    this.show(this.level + 1, this.crystals - COST);
    this.table.highlightGains();
  }

  /**
   * In the last tier, 5, `next`, `gain` and the costs are undefined, as there is nothing left to
   * compare or pay.
   */
  private show(level: number, crystals: number): void {
    this.level = level;
    this.crystals = crystals;
    const isLast = level === MAX_LEVEL;
    this.stars.count = level;
    this.table.heads = { name: 'Bonus', now: `Tier ${level}`, next: isLast ? undefined : `Tier ${level + 1}` };
    this.table.growths = attributes.map(
      ([name, gain]): Growth => ({
        name,
        now: `${level * gain}`,
        next: isLast ? undefined : `${(level + 1) * gain}`,
        gain: isLast ? undefined : `${gain}`,
      }),
    );
    // Only the crystals go down from step to step. The coins are fixed at 48,200, so they suffice
    // for 1400 every time.
    const costs = [
      { icon: 'crystals', have: crystals, need: COST },
      { icon: 'coins', have: 48_200, need: 1400 },
    ] as const;
    this.foot.step = { goal: `Tier ${level + 1}`, costs: isLast ? undefined : costs };
  }
}

export const page: Page = { title: 'Growth', place: 15, make: () => <Growing /> };
