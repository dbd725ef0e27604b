/*
 * Compares two states of the bonfire and shows the result as a celebration. `refresh` takes the
 * change, lets `changedSkills` pick the skills whose levels differ, and rebuilds both the upper
 * part and the list from them. With `hideTitle` the heading and the two fires are left out and
 * only the skills remain.
 */
import type { Bonfire } from '../../core/record/login-records';
import { getBonFireBySkillId } from '../../core/tables/queries/character';
import { make } from '../../engine/make';
import { ScrollView } from '../../engine/scroll/scroll-view';
import { BaseDialog } from '../../ui/dialogs/base-dialog';
import { swell } from '../../ui/kit/animations';
import { Box, Column, Row } from '../../ui/kit/box';
import { SkinPicture } from '../../ui/kit/icon';
import { Label } from '../../ui/kit/label';
import { Heading } from '../../ui/kit/panel';
import { addScrollMarks } from '../../ui/kit/scroll';
import { textColor } from '../../ui/kit/theme';
import { showLater, WonPopup } from '../../ui/rewards/won-popup';
import { BonFireSkillCell } from './bon-fire-skill-cell';
import type { BonfireChange } from './bonfire-manager';
import type { BonfireSkillRow } from './bonfire-tables';
import { Fire } from './fire/fire';

const { good, muted } = textColor.vellum;
/** Seconds between the appearance of two rows. */
const ROW_DELAY_SECONDS = 0.08;

const BecomesArrow = () => <SkinPicture skin="becomes" tint={muted} />;

/**
 * The box has no width and sits at the lower end of a row of fixed height, so fires of different
 * levels stand on the same line.
 */
const FireAtLevel = ({ text, level }: { text: string; level: number }) => (
  <Column align="center" gap={8} grow={1}>
    <Row justify="center" style={{ height: 146, alignItems: 'flex-end' }}>
      <Box style={{ width: 0, height: 46 }}>{make(Fire, { level })}</Box>
    </Row>
    <Label look="small" color={muted} text={text} />
    <Label look="heading" text={`Lv ${level}`} />
  </Column>
);

const ROW_HEIGHT = 56;
/**
 * The gap also serves as padding above and below the list. Six rows thus need 6 * 56 + 5 * 4 + 2 *
 * 4 = 364, which is what the maximum height below comes to.
 */
const ROW_GAP = 4;
/** Height of six rows. If there are more, they scroll. */
const MAX_LIST_HEIGHT = 6 * (ROW_HEIGHT + ROW_GAP) + ROW_GAP;

/** Popup after an upgrade of the bonfire: the new level, and the skills that have changed. */
export class BonFireUpdateDlgUI extends BaseDialog<BonfireChange> {
  override kind = 'popup' as const;
  override closesOutside = true;
  /**
   * The tap handler is on this part only. The list is its sibling, so a touch meant for scrolling
   * doesn't close the popup here.
   */
  private readonly page = make(Column, { gap: 8, style: { alignSelf: 'stretch' }, onTap: () => this.close() });
  private readonly lines = make(Column, { gap: ROW_GAP });
  /**
   * The negative margin and the padding of 12 cancel out: rows stay in line with the page while
   * the scroll area reaches further to both sides.
   */
  private readonly scroll = make(ScrollView, {
    style: { maxHeight: MAX_LIST_HEIGHT, marginHorizontal: -12 },
    contentStyle: { paddingHorizontal: 12, paddingVertical: ROW_GAP },
    children: this.lines,
  });
  private readonly won = make(WonPopup, {
    title: 'Bonfire Upgrade',
    pageStyle: { alignItems: 'stretch' },
    children: [this.page, this.scroll],
  });

  view = () => this.won;

  override onLoad(): void {
    super.onLoad();
    addScrollMarks(this.scroll, 'page');
  }

  override refresh(change?: BonfireChange): void {
    // Without a change there is nothing to compare, so the popup closes itself.
    if (!change) {
      this.close();
      return;
    }
    const { beforeData, afterData, hideTitle } = change;
    // A change of a single skill carries no bonfire level. The zeros stay unseen then, because
    // `hideTitle` leaves out the fires.
    const [before = 0, after = 0] = [beforeData.gouhuoLv, afterData.gouhuoLv];
    this.lines.replaceChildren(
      changedSkills(beforeData, afterData).map(({ row, from, to }, i) => this.makeSkillRow(row, from, to, i)),
    );
    this.page.replaceChildren([
      !hideTitle && <Label look="popup" align="center" text="Your bonfire has grown" style={{ marginBottom: 8 }} />,
      !hideTitle && (
        <Row>
          <FireAtLevel text="Current Lv" level={before} />
          <BecomesArrow />
          <FireAtLevel text="Next Lv" level={after} />
        </Row>
      ),
      <Column style={{ marginBottom: -16 }}>
        <Heading text="Bonfire Skill Changes" />
      </Column>,
    ]);
    this.won.celebrate();
  }

  private makeSkillRow(row: Readonly<BonfireSkillRow>, from: number, to: number, i: number) {
    const next = make(Label, { look: 'heavy', color: good, text: `Lv ${to}` });
    // The cell gets the new level, while the label beside the name shows the old one.
    const line = (
      <Row skin="row" gap={14} style={{ height: ROW_HEIGHT, paddingHorizontal: 14 }}>
        {make(BonFireSkillCell, { size: 42, row: { ...row, lv: to } })}
        <Label look="heavy" text={row.name} fit style={{ flexGrow: 1, flexBasis: 0 }} />
        <Label look="heavy" text={`Lv ${from}`} />
        <BecomesArrow />
        {next}
      </Row>
    );
    // Rows appear one after another: the first at once, the sixth after 5 * 0.08 = 0.4 seconds.
    showLater(line, i * ROW_DELAY_SECONDS, () => swell(next.node));
    return line;
  }
}

/** Skills whose level has changed, with both levels. */
function changedSkills({ gouhuoSkill: before = [] }: Partial<Bonfire>, { gouhuoSkill: after = [] }: Partial<Bonfire>) {
  // The new state leads, so a skill found only in the old one isn't listed. A skill new to the
  // player counts as risen from 0, and one without a table row for its new level is dropped.
  return after.flatMap(({ skillId, skillLv: to }) => {
    const from = before.find((skill) => skill.skillId === skillId)?.skillLv ?? 0;
    const row = getBonFireBySkillId<BonfireSkillRow>(skillId, to);
    return row && from !== to ? [{ row, from, to }] : [];
  });
}
