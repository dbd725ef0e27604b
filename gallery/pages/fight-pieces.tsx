/*
 * Shows the pieces of the fight display on tiled grounds: skill states, combat numbers, target
 * plates, boss bars, buff icons and cast bars. Sample tables at module level hold the data, and
 * small factories or classes turn their rows into the real game components. Nothing here needs a
 * running fight: a tap handler or a timer changes a number kept in a closure or in a data bag, and
 * passes it to the component. `Pieces` puts the results together, and `page` hands them to the
 * gallery.
 */
import { BuffItemComp } from '../../src/combat/buffs/buff-item-comp';
import { FillType, SkillChargBar } from '../../src/combat/effects/skill-charg-bar';
import { BloodComp } from '../../src/combat/numbers/blood';
import { FontType, numberStyleFor, numberText } from '../../src/combat/numbers/fonts';
import { PoolManager } from '../../src/core/content/pool-manager';
import { NET_ATT } from '../../src/core/record/net-att';
import { NetData } from '../../src/core/record/net-data';
import { SvrTimeUtils } from '../../src/core/time/svr-time-utils';
import { make } from '../../src/engine/make';
import type { Node } from '../../src/engine/node';
import { bossBarAt } from '../../src/hud/target/guild-boss';
import { LordPlate } from '../../src/hud/target/lord-plate';
import { TargetPlate } from '../../src/hud/target/target-plate';
import { Box, Column, Row } from '../../src/ui/kit/box';
import { Label } from '../../src/ui/kit/label';
import { textColor } from '../../src/ui/kit/theme';
import { type BuffRow, buffTable } from '../../src/world/things/tables';
import type { TargetInfo } from '../../src/world/things/target-info';
import type { Thing } from '../../src/world/things/thing';
import { Ground } from '../ground';
import type { Page } from '../page';
import { pictureUrl } from '../pictures';
import { SkillStates } from '../skill-states';

const { PlayerAtk, MonsterAtk, HuiFu } = FontType;

/** Every kind of combat number with its position. `true`: a number of other players' fights. */
const numberSamples: readonly (readonly [font: FontType, text: string, x: number, y: number, isStrange?: boolean])[] = [
  [PlayerAtk, '386', 70, 44],
  [PlayerAtk, 'b1248', 226, 46],
  [PlayerAtk, 'g212', 396, 44],
  [PlayerAtk, 'z190', 524, 44],
  [PlayerAtk, '914', 618, 44, true],
  [MonsterAtk, '96', 44, 118],
  [HuiFu, '+240', 124, 118],
  [HuiFu, 'h+480', 256, 118],
  [PlayerAtk, 's', 380, 118],
  [PlayerAtk, 'm', 488, 118],
  [MonsterAtk, 'x', 600, 118],
];

/** Combat numbers. A tap plays their animation. */
class Numbers extends Ground {
  /**
   * Kept in the order of `numberSamples`, because `play` finds the resting text of a sample by the
   * same index.
   */
  private readonly staticNumbers = numberSamples.map(([font, text, x, y, isStrange]) =>
    Object.assign(numberText(numberStyleFor(font, text, isStrange)), { text, x, y }),
  );

  constructor(node?: Node) {
    super(node);
    this.tile = '1001/2_2';
    this.style = { height: 164 };
    this.node.addChild(...this.staticNumbers);
    this.onTap = () => this.play();
  }

  /**
   * Replaces each resting number with a `BloodComp` at the same place, which moves 40 to the right
   * and 60 up. The value `i * 60` staggers them: 0 for the first sample, 600 for the eleventh.
   * When a number has finished, its callback destroys it and shows the resting text again, so the
   * ground looks as it did before the tap.
   */
  private play(): void {
    for (const [i, [font, text, x, y, isStrange = false]] of numberSamples.entries()) {
      const blood = new BloodComp();
      this.node.addChild(blood.node);
      this.staticNumbers[i]!.visible = false;
      blood.setText(font, text, isStrange);
      blood.play({ from: { x, y }, to: { x: x + 40, y: y - 60 } }, i * 60, () => {
        blood.destroy();
        this.staticNumbers[i]!.visible = true;
      });
    }
  }
}

/**
 * `health` is a part of the whole, from 0 to 1. The picture is left out of the look because `Head`
 * makes its address from the path in the second place.
 */
const targetSamples: readonly (readonly [look: Omit<TargetInfo, 'picture'>, head: string, health: number])[] = [
  [{ name: 'Corin', level: 23, rank: 'player' }, 'portrait/player/dwarf_warrior', 0.82],
  [{ name: 'Marsh hopper', level: 2, rank: 'common' }, 'monsterhead/sprout_marsh', 0.3],
  [{ name: 'Brook boar', level: 18, rank: 'hard' }, 'monsterhead/boar_brook', 0.46],
  [{ name: 'Slag brute', level: 47, rank: 'hardest' }, 'monsterhead/horned_slag', 1],
];

/** Name and health of the target. A tap takes some of its health. */
function Head({ head: [look, path, health] }: { head: (typeof targetSamples)[number] }) {
  // Lives in the closure, so every plate keeps its own health between taps.
  let left = health;
  const plate = make(TargetPlate, { look: { ...look, picture: pictureUrl(path) } });
  plate.health.part = left;
  plate.onTap = () => {
    // A tap takes 0.17 and stops at 0, and the tap after that fills the bar again. The first
    // sample runs through 0.82, 0.65, 0.48, 0.31, 0.14, 0 and then 1.
    left = left > 0 ? Math.max(0, left - 0.17) : 1;
    plate.health.runTo(left);
  };
  return plate;
}

/**
 * Rows with another `iconSwitch` are left out before the first eleven are taken, so the row of
 * icons isn't shortened by them.
 */
const hasTile = ({ iconSwitch }: BuffRow): boolean => iconSwitch === 1;

/** Returns a buff icon whose buff began a while ago. */
function createBuffIcon(model: BuffRow, i: number) {
  const lastTime = 60_000;
  // Each icon is 5000 further into its buff than the one before. With `i` = 2, 50,000 of 60,000
  // are left and the count is 3. The page makes at most eleven icons, so the last one still has
  // 10,000 left and none starts at its end.
  const left = lastTime - i * 5000;
  // The end is a moment on the clock of `SvrTimeUtils`, not a duration, so it is worked out when
  // the icon is made. The lock gets the same end and the same remaining time as the buff.
  const buffEnd = SvrTimeUtils.clientTime + left;
  const times = { lastTime, addTime: 0, buffEnd, lock: left, lockEnd: buffEnd };
  return make(BuffItemComp, { dataSource: { uuid: '', model, count: (i % 3) + 1, ...times } });
}

/**
 * The first numbers of the three pairs add up to `bossHp`: 1000 + 2000 + 2000 = 5000. Keep that in
 * mind when you change one of them.
 */
const GUILD_BOSS = { box: '1000,2;2000,3;2000,4', bossHp: 5000 };
const bossLook: TargetInfo = { name: 'The Barrow King', level: 24, rank: 'lord', picture: '' };

/** Returns the health bars of a boss and of a guild boss, which has several bars. A tap takes some of its health. */
function createBossPlates() {
  const look = { ...bossLook, picture: pictureUrl('monsterhead/horned_slag') };
  const plain = make(LordPlate, { look, style: { width: 590 } });
  plain.health.part = 0.7;
  const ofGuild = make(LordPlate, { look, boxesLeft: 9, style: { width: 590 } });
  // Total loss since the page was made, not the loss of one tap. `bossBarAt` works out the bar
  // from this total each time, so it gets 300 at first, then 650, then 1000.
  let lost = 300;
  ofGuild.showBar(bossBarAt(GUILD_BOSS, lost));
  ofGuild.onTap = () => {
    lost += 350;
    ofGuild.showBar(bossBarAt(GUILD_BOSS, lost));
  };
  return [plain, ofGuild];
}

/**
 * Caption and fill direction of each sample. The third behaves like the first; it differs in its
 * caption, which tells the reader about the tap that all three accept.
 */
const casts = [
  ['A cast fills', FillType.fills],
  ['A channel drains', FillType.drains],
  ['A tap breaks it', FillType.fills],
] as const;
const FIREBOLT = '20001000';
const CAST_SECONDS = 8;

/** Cast bar that starts again when it has ended. */
class CastSample extends Box {
  /**
   * Read anew at every `begin`, so a changed value takes effect with the next cast.
   */
  fillType: (typeof casts)[number][1] = FillType.fills;
  /**
   * Stands between the tap and the bar: the tap writes here, and the bar reaches the same bag
   * through `caster.getData()`.
   */
  private readonly bag = new NetData();
  /** Everything that the bar needs to know about the caster. */
  private readonly caster = { isValid: true, getData: () => this.bag } as unknown as Thing;

  /**
   * The casting time, 8000, has to be in the bag before `begin` hands the caster to the first bar.
   * It stays there for all later casts.
   */
  override onLoad(): void {
    this.style = { width: 150, height: 40 };
    this.bag.setValue(NET_ATT.net_castingTime, CAST_SECONDS * 1000);
    this.onTap = () => this.bag.setValue(NET_ATT.net_skill_interrupt, 1);
    this.begin();
  }

  private begin(): void {
    // A tap leaves this at 1. Without the reset, the next cast would start with the interruption
    // of the last one still in the bag.
    this.bag.setValue(NET_ATT.net_skill_interrupt, 0);
    const bar = PoolManager.create('ChargPlayer')!.getComponent(SkillChargBar)!;
    bar.node.position.set(78, 8);
    this.node.addChild(bar.node);
    // The callback closes the loop: when the bar reports its end, `begin` runs again after a delay
    // of 0.5 and takes another bar from the pool.
    bar.init(this.caster, undefined, FIREBOLT, () => this.scheduleOnce(() => this.begin(), 0.5), this.fillType);
  }
}

/**
 * Shared by the grounds below. Where a ground needs other gaps, it spreads this first and then
 * names its own values, which win.
 */
const groundStyle = { flexWrap: 'wrap', justifyContent: 'space-around', rowGap: 16, paddingVertical: 18 } as const;

const Pieces = () => (
  <Column gap={16}>
    <Ground tile="1001/2_2" style={groundStyle}>
      <SkillStates />
    </Ground>
    <Numbers />
    <Ground tile="1010/2_2" style={{ ...groundStyle, rowGap: 26, paddingVertical: 24, paddingHorizontal: 14 }}>
      {targetSamples.map((head) => (
        <Head head={head} />
      ))}
      {createBossPlates()}
      <Row gap={10}>{buffTable.all().filter(hasTile).slice(0, 11).map(createBuffIcon)}</Row>
    </Ground>
    <Ground tile="1001/1_1" style={groundStyle}>
      {casts.map(([about, fillType]) => (
        <Column gap={6} align="center" style={{ width: 206 }}>
          <CastSample fillType={fillType} />
          <Label look="bar" color={textColor.ink.text} text={about} />
        </Column>
      ))}
    </Ground>
  </Column>
);

export const page: Page = { title: 'Fight pieces', place: 44, make: () => <Pieces /> };
