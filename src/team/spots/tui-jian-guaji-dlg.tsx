/*
 * Draws the hunting dialog: the recommended spot on a stage with its requirements, and below it a
 * list of harder spots. The containers are created once as fields and placed by `view`; `refresh`
 * then asks the manager for the spots, switches the containers on or off and replaces their
 * children. Requirements are coloured by comparing them with the player's own strength at that
 * moment. Both kinds of "Go" button end in `goToSpot`, which sends the player to the spot's map
 * and cell.
 */
import { CmdUtils } from '../../core/cmd-utils';
import { monsterPortraitUrl } from '../../core/content/monster-head';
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
import { runUnlessAfk } from '../../ui/messages/run-unless-afk';
import { HerdStage } from '../herd-stage';
import { type HuntSpot, ownStrength, TuijianGuajiManager } from './tuijian-guaji-manager';

const { good, bad, muted } = textColor.vellum;
/**
 * Number of rows in the list. The manager cuts its own list at the same number; a longer one would
 * lose its last spots here.
 */
const MAX_HARDER_SPOTS = 3;
/**
 * Shared by filled and empty rows, so the list keeps its height however many spots it has: 3 rows
 * of 116 and 2 gaps of 10 make 368.
 */
const ROW_HEIGHT = 116;
const ROW_GAP = 10;
/** Colour of the light for each spot, from the first to the last. */
const spotLights: readonly QualityId[] = [2, 2, 4, 5, 3, 5, 2, 6, 3, 4];

const CONTESTED_TEXT = 'Players can attack each other here.';

/**
 * Groups the digits in the English way whatever the device's language: 12345 becomes "12,345".
 */
const formatValue = (value: number): string => value.toLocaleString('en');

/** Range of gear levels that the player can find at a spot. */
const gearLevelsOf = ({ dongtaiLevel: levels = [] }: HuntSpot): string =>
  levels.length ? `Gear Lv ${levels[0]}-${levels.at(-1)}` : '';

interface Requirement {
  icon: IconName;
  need: number;
  has: number;
}

/** Stamina and armour that a spot requires, with the player's own values. */
const requirementsOf = ({ stamina, armor }: HuntSpot): readonly [stamina: Requirement, armor: Requirement] => {
  // Read anew for each spot, so the colours are as recent as the last refresh.
  const own = ownStrength();
  return [
    { icon: 'stamina', need: stamina, has: own.stamina },
    { icon: 'armour', need: armor, has: own.armor },
  ];
};
/**
 * An equal value is enough, as it is in `bestSpot`: 200 stamina meets a need of 200.
 */
const colorOf = ({ need, has }: Requirement): string => (has >= need ? good : bad);

/**
 * Zero basis and equal growth give the facts the same width, whether two or three of them share
 * the row.
 */
const SpotFactRow = ({
  icon,
  text,
  value,
  color = good,
}: {
  icon: IconName;
  text: string;
  value: string;
  color?: string;
}) => (
  <Row skin="row" justify="center" gap={8} style={{ flexGrow: 1, flexBasis: 0, height: 84, paddingBottom: 4 }}>
    <Icon icon={icon} size={40} />
    <Column gap={2}>
      <Label look="small" color={muted} text={text} />
      <Label look="heavy" color={color} text={value} />
    </Column>
  </Row>
);

/**
 * The number is what the spot requires; the player's own value shows only through the colour.
 */
const RequirementRow = ({ demand }: { demand: Requirement }) => (
  <Row gap={4}>
    <Icon icon={demand.icon} size={28} />
    <Label look="heavy" color={colorOf(demand)} text={formatValue(demand.need)} />
  </Row>
);

/**
 * The monster's name and level are optional because its table row can be missing; the fallbacks
 * here keep the row drawable without them.
 */
const HarderSpot = ({ spot, onGo }: { spot: HuntSpot; onGo: () => void }) => (
  <Row skin="row" gap={14} style={{ height: ROW_HEIGHT, paddingLeft: 14, paddingRight: 16, paddingBottom: 4 }}>
    <Portrait size={84} color="Violet" src={monsterPortraitUrl(spot.avatar)} level={spot.lv ?? 0} />
    <Column grow={1} gap={9}>
      <Row gap={10}>
        <Label look="heading" text={spot.name ?? ''} fit />
        <Label look="caption" color={spot.isContested ? bad : muted} text={spot.mapName} />
      </Row>
      <Row gap={14}>
        {requirementsOf(spot).map((demand) => (
          <RequirementRow demand={demand} />
        ))}
        <Label look="caption" color={muted} text={gearLevelsOf(spot)} />
      </Row>
    </Column>
    <Button name="btnGo" text="Go" size="small" style={{ width: 92 }} onTap={onGo} />
  </Row>
);

/** Empty row for a harder spot that doesn't exist. */
const NoHarderSpot = () => <Row skin="sunk" style={{ height: ROW_HEIGHT }} />;

/** Dialog with the recommended hunting spot, and up to three harder ones. */
export class TuiJianGuajiDlg extends BaseDialog {
  private readonly stage = new HerdStage();
  private readonly listTuijian = make(Column, { name: 'listTuijian', gap: 14 });
  private readonly listChallenge = make(Column, { name: 'listChallenge', gap: ROW_GAP });
  private readonly tipNode = make(Column, {
    name: 'tipNode',
    justify: 'center',
    style: { height: 300 },
  });
  /** Shown if the player is too weak for every spot. */
  private readonly nullNode = make(Column, {
    name: 'nullNode',
    grow: 1,
    justify: 'center',
    children: <EmptyState icon="hunting" text="No rec. AFK spots" />,
  });

  /**
   * Places the contents and their empty states together. `refresh` decides which of them are
   * visible.
   */
  view = () => (
    <DialogFrame title="Hunting" onClose={this.onClickCloseBtn} pageStyle={{ gap: 14 }}>
      {[this.stage, this.listTuijian, this.nullNode]}
      <Heading text="Challenge">
        <Label look="caption" color={muted} text="Harder spots" />
      </Heading>
      {[this.listChallenge, this.tipNode]}
    </DialogFrame>
  );

  /**
   * Can run repeatedly: it sets every visibility flag both ways and replaces children instead of
   * adding to them.
   */
  override refresh(): void {
    // The manager puts the recommended spot first. An empty result leaves `best` undefined and
    // `harder` empty, so both empty states show.
    const [best, ...harder] = TuijianGuajiManager.getGuajiMonster();
    this.stage.visible = this.listTuijian.visible = !!best;
    this.nullNode.visible = !best;
    if (best) this.showRecommendedSpot(best);
    this.tipNode.visible = !harder.length;
    // Stays undefined without a recommended spot, since the hint refers to the spot above.
    const hint = best && 'The spot above is the hardest one.';
    this.tipNode.replaceChildren(<EmptyState icon="arena" text="No monsters to challenge" hint={hint} />);
    this.listChallenge.visible = harder.length > 0;
    // Always makes three rows: with one harder spot, the list holds that spot and two empty rows.
    this.listChallenge.replaceChildren(
      Array.from({ length: MAX_HARDER_SPOTS }, (_, i) => {
        const spot = harder[i];
        return spot ? <HarderSpot spot={spot} onGo={() => this.goToSpot(spot)} /> : <NoHarderSpot />;
      }),
    );
  }

  /**
   * Needs an existing spot, so `refresh` calls it only after checking `best`. Stage and facts are
   * filled from the same row.
   */
  private showRecommendedSpot(spot: HuntSpot): void {
    const { stage } = this;
    const [stamina, armor] = requirementsOf(spot);
    // The remainder keeps the index within the ten colours: id "12" gives index 2.
    stage.mood = spotLights[Number(spot.id) % spotLights.length]!;
    stage.show(`monster/${spot.resId}`, spot.scale);
    Object.assign(stage.plaque, { text: spot.name, note: 'Rec.' });
    stage.plaque.facts = [
      { icon: 'map', text: spot.mapName },
      { icon: 'levelUp', text: `Lv.${spot.lv}` },
    ];
    // Empty if the monster has no gear levels, and then the "Drops:" fact is left out. Levels [8,
    // 9] give "Gear Lv 8-9".
    const gear = gearLevelsOf(spot);
    this.listTuijian.replaceChildren([
      <Row gap={12}>
        <SpotFactRow icon="stamina" text="STA:" value={formatValue(stamina.need)} color={colorOf(stamina)} />
        <SpotFactRow icon="armour" text="Rec. Armor:" value={formatValue(armor.need)} color={colorOf(armor)} />
        {gear && <SpotFactRow icon="bag" text="Drops:" value={gear} />}
      </Row>,
      spot.isContested && (
        <Row justify="center" gap={6}>
          <Icon icon="arena" size={26} />
          <Label look="caption" color={bad} text={CONTESTED_TEXT} />
        </Row>
      ),
      <Column style={{ paddingHorizontal: 8, marginBottom: 12 }}>
        <Button name="btnGo" text="Go" look="primary" onTap={() => this.goToSpot(spot)} />
      </Column>,
    ]);
  }

  private goToSpot({ zuobiao: [mapId, x, y] }: HuntSpot): void {
    // Handed over with the command, so it may run later, when the dialog is already gone. That is
    // why it first checks that the dialog is still open.
    const leave = () => {
      if (LayerManager.instance?.isOpened(DialogName.TuiJianGuaJi)) this.close();
    };
    // The table holds the cell as text, so both coordinates are converted to numbers. The command
    // is wrapped in a function so that `runUnlessAfk` controls whether it starts.
    runUnlessAfk(() => CmdUtils.doCmdOption(['killTuijianMonster', mapId, Number(x), Number(y), leave]));
  }
}
