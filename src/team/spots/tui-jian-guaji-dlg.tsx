import { CmdUtils } from '../../core/cmd-utils';
import { monsterHead } from '../../core/content/monster-head';
import '../../dungeon/hall/icons';
import { make } from '../../engine/make';
import { BaseDialog } from '../../ui/dialogs/base-dialog';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { LayerManager } from '../../ui/dialogs/layer-manager';
import { Column, Row } from '../../ui/kit/box';
import { Button } from '../../ui/kit/button';
import { DialogFrame } from '../../ui/kit/frame';
import { Icon } from '../../ui/kit/icon';
import type { IconName } from '../../ui/kit/icon-names';
import { Label } from '../../ui/kit/label';
import { EmptyState, Heading } from '../../ui/kit/panel';
import { Portrait } from '../../ui/kit/portrait';
import { type QualityId, textColor } from '../../ui/kit/theme';
import { whileFree } from '../../ui/messages/while-free';
import { HerdStage } from '../herd-stage';
import { type HuntSpot, ownStrength, TuijianGuajiManager } from './tuijian-guaji-manager';

const { good, bad, muted } = textColor.vellum;
const CHALLENGES = 3;
const ROW = 116;
const GAP = 10;
/** The evenings of the places, from the first to the last. */
const moods: readonly QualityId[] = [2, 2, 4, 5, 3, 5, 2, 6, 3, 4];

const CONTESTED = 'Players can attack each other here.';

const write = (value: number): string => value.toLocaleString('en');

/** The levels of the gear that is found there. */
const gearOf = ({ dongtaiLevel: levels = [] }: HuntSpot): string =>
  levels.length ? `Gear Lv ${levels[0]}-${levels.at(-1)}` : '';

interface Demand {
  icon: IconName;
  need: number;
  has: number;
}

/** Red is what the player lacks. */
const demandsOf = ({ stamina, armor }: HuntSpot): readonly [stamina: Demand, armor: Demand] => {
  const own = ownStrength();
  return [
    { icon: 'stamina', need: stamina, has: own.stamina },
    { icon: 'armour', need: armor, has: own.armor },
  ];
};
const colorOf = ({ need, has }: Demand): string => (has >= need ? good : bad);

const Fact = ({ icon, text, value, color = good }: { icon: IconName; text: string; value: string; color?: string }) => (
  <Row skin="row" justify="center" gap={8} style={{ flexGrow: 1, flexBasis: 0, height: 84, paddingBottom: 4 }}>
    <Icon icon={icon} size={40} />
    <Column gap={2}>
      <Label look="small" color={muted} text={text} />
      <Label look="heavy" color={color} text={value} />
    </Column>
  </Row>
);

const Need = ({ demand }: { demand: Demand }) => (
  <Row gap={4}>
    <Icon icon={demand.icon} size={28} />
    <Label look="heavy" color={colorOf(demand)} text={write(demand.need)} />
  </Row>
);

const Challenge = ({ spot, onGo }: { spot: HuntSpot; onGo: () => void }) => (
  <Row skin="row" gap={14} style={{ height: ROW, paddingLeft: 14, paddingRight: 16, paddingBottom: 4 }}>
    <Portrait size={84} color="Violet" src={monsterHead(spot.avatar)} level={spot.lv ?? 0} />
    <Column grow={1} gap={9}>
      <Row gap={10}>
        <Label look="heading" text={spot.name ?? ''} fit />
        <Label look="caption" color={spot.isContested ? bad : muted} text={spot.mapName} />
      </Row>
      <Row gap={14}>
        {demandsOf(spot).map((demand) => (
          <Need demand={demand} />
        ))}
        <Label look="caption" color={muted} text={gearOf(spot)} />
      </Row>
    </Column>
    <Button name="btnGo" text="Go" size="small" style={{ width: 92 }} onTap={onGo} />
  </Row>
);

/** A place for something harder that there isn't. */
const NoChallenge = () => <Row skin="sunk" style={{ height: ROW }} />;

/** Where the player is just strong enough, and up to three places where he isn't yet. */
export class TuiJianGuajiDlg extends BaseDialog {
  private readonly stage = new HerdStage();
  private readonly listTuijian = make(Column, { name: 'listTuijian', gap: 14 });
  private readonly listChallenge = make(Column, { name: 'listChallenge', gap: GAP });
  private readonly tipNode = make(Column, {
    name: 'tipNode',
    justify: 'center',
    style: { height: CHALLENGES * (ROW + GAP) - GAP },
  });
  /** Nothing is weak enough for him. */
  private readonly nullNode = make(Column, {
    name: 'nullNode',
    grow: 1,
    justify: 'center',
    children: <EmptyState icon="hunting" text="No rec. AFK spots" />,
  });

  view = () => (
    <DialogFrame title="Hunting" onClose={this.onClickCloseBtn} pageStyle={{ gap: 14 }}>
      {[this.stage, this.listTuijian, this.nullNode]}
      <Heading text="Challenge" />
      {[this.listChallenge, this.tipNode]}
    </DialogFrame>
  );

  override refresh(): void {
    const [best, ...harder] = TuijianGuajiManager.getGuajiMonster();
    this.stage.visible = this.listTuijian.visible = !!best;
    this.nullNode.visible = !best;
    if (best) this.recommend(best);
    this.tipNode.visible = !harder.length;
    const hint = best && 'The spot above is the hardest one.';
    this.tipNode.refill(<EmptyState icon="arena" text="No monsters to challenge" hint={hint} />);
    this.listChallenge.visible = harder.length > 0;
    this.listChallenge.refill(
      Array.from({ length: CHALLENGES }, (_, i) => {
        const spot = harder[i];
        return spot ? <Challenge spot={spot} onGo={() => this.go(spot)} /> : <NoChallenge />;
      }),
    );
  }

  private recommend(spot: HuntSpot): void {
    const { stage } = this;
    const [stamina, armor] = demandsOf(spot);
    stage.mood = moods[Number(spot.id) % moods.length]!;
    stage.show(`monster/${spot.resId}`, spot.scale);
    Object.assign(stage.plaque, { text: spot.name, note: 'Rec.' });
    stage.plaque.facts = [
      { icon: 'map', text: spot.mapName },
      { icon: 'levelUp', text: `Lv.${spot.lv}` },
    ];
    const gear = gearOf(spot);
    this.listTuijian.refill([
      <Row gap={12}>
        <Fact icon="stamina" text="STA:" value={write(stamina.need)} color={colorOf(stamina)} />
        <Fact icon="armour" text="Rec. Armor:" value={write(armor.need)} color={colorOf(armor)} />
        {gear && <Fact icon="bag" text="Drops:" value={gear} />}
      </Row>,
      spot.isContested && (
        <Row justify="center" gap={6}>
          <Icon icon="arena" size={26} />
          <Label look="caption" color={bad} text={CONTESTED} />
        </Row>
      ),
      <Column style={{ paddingHorizontal: 8, marginBottom: 12 }}>
        <Button name="btnGo" text="Go" look="primary" onTap={() => this.go(spot)} />
      </Column>,
    ]);
  }

  private go({ zuobiao: [mapId, x, y] }: HuntSpot): void {
    const leave = () => {
      if (LayerManager.instance?.isOpened(DialogName.TuiJianGuaJi)) this.close();
    };
    whileFree(() => CmdUtils.doCmdOption(['killTuijianMonster', mapId, Number(x), Number(y), leave]));
  }
}
