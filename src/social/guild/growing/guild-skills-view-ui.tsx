import { EventType } from '../../../core/events/event-type';
import { GlobalData } from '../../../core/record/global-data';
import { NET_ATT } from '../../../core/record/net-att';
import { make } from '../../../engine/make';
import { ScrollView } from '../../../engine/scroll/scroll-view';
import { PaidStep } from '../../../items/widgets/paid-step';
import type { Price } from '../../../items/widgets/prices';
import { ask } from '../../../net/ask';
import { look } from '../../../net/look';
import { MsgId } from '../../../net/message-proto';
import { BaseView } from '../../../ui/dialogs/base-view';
import { Column, Row } from '../../../ui/kit/box';
import { swell } from '../../../ui/kit/gestures';
import { GrowthTable } from '../../../ui/kit/growth-table';
import { Label } from '../../../ui/kit/label';
import { Medallion } from '../../../ui/kit/medallion';
import { dressScroller } from '../../../ui/kit/scroll';
import { textColor } from '../../../ui/kit/theme';
import { drawnBy } from '../../../ui/widgets/drawn-by';
import { GuildManager } from '../guild-manager';
import { GuildSkillCard, SKILL_CARD } from './guild-skill-card';
import { type GuildSkill, growthsOf, guildSkills, pictureOf } from './guild-skills';

const COLUMNS = 3;
const GAP = 14;
/** Round whoever is chosen lies a frame. */
const FRAME = 11;
/** Two rows, and the beginning of a third one. */
const MOST = 2 * (SKILL_CARD + GAP + FRAME);
const MERIT = NET_ATT.net_guild_gongxian;

/** A price in contribution. */
const meritFor = (need: number): Price => ({
  id: `${MERIT}`,
  icon: 'guildContribution',
  need,
  have: GlobalData.playerData.getNetNumber(MERIT),
});

/** What the guild teaches its members: all skills, and the next step of the chosen one. */
export class GuildSkillsViewUI extends BaseView {
  /** Levels, by the skills' ids. */
  private learned = new Map<string, number>();
  private skills: readonly GuildSkill[] = [];
  private chosen = 0;
  private cards: readonly GuildSkillCard[] = [];
  private readonly list = make(ScrollView, {
    name: 'skills',
    style: { margin: -FRAME, maxHeight: MOST },
    contentStyle: { gap: GAP, padding: FRAME },
  });
  private readonly picture = make(Medallion, { size: 64 });
  private readonly txtName = make(Label, { name: 'txtChosen', look: 'heading' });
  private readonly table = new GrowthTable();
  private readonly foot = make(PaidStep, { text: 'Upgrade', onStep: () => this.learn() });

  view = () => {
    this.style = { flexGrow: 1, flexBasis: 0, flexDirection: 'column', gap: 18 };
    return [
      this.list,
      <Column gap={10}>
        <Row gap={14} style={{ height: 64 }}>
          {[this.picture, this.txtName]}
          <Row grow={1} justify="flex-end">
            <Label look="caption" color={textColor.vellum.muted} text="Works as long as you belong to the guild" />
          </Row>
        </Row>
        {this.table}
      </Column>,
      this.foot,
    ];
  };

  override onLoad(): void {
    dressScroller(this.list, 'page');
    drawnBy(this, () => this.draw(), { on: [EventType.FAMILY_INFO], attributes: [MERIT] });
    // What he has learned just before is told to nobody.
    this.on.addEvent(EventType.SOCKET_RECONNECT_SUCCEED, () => this.refresh());
  }

  override refresh(): void {
    this.draw();
    look(this, MsgId.C2S_266, { str: '' }, ({ list }) => {
      this.learned = new Map(list.map(({ strValue, intValue }) => [strValue, intValue]));
      this.draw();
    });
  }

  private draw(): void {
    this.skills = guildSkills(this.learned, GuildManager.getGuildInfo().lv ?? 1);
    if (!this.cards.length) this.fill();
    const merit = meritFor(0).have;
    for (const [i, card] of this.cards.entries()) {
      card.show(this.skills[i]!, merit);
      card.selected = i === this.chosen;
    }
    const skill = this.skills[this.chosen];
    if (skill) this.showChosen(skill);
  }

  private fill(): void {
    this.cards = this.skills.map((_, i) =>
      make(GuildSkillCard, {
        onTap: () => {
          this.chosen = i;
          this.draw();
        },
      }),
    );
    this.list.children = Array.from({ length: Math.ceil(this.cards.length / COLUMNS) }, (_, row) => {
      const cards = this.cards.slice(row * COLUMNS, (row + 1) * COLUMNS);
      return <Row gap={GAP}>{[cards, Array.from({ length: COLUMNS - cards.length }, () => <Row grow={1} />)]}</Row>;
    });
  }

  private showChosen(skill: GuildSkill): void {
    const { now, next, lacks } = skill;
    this.picture.skill = pictureOf(now);
    this.txtName.text = now.name;
    this.table.heads = { name: '', now: `Lv ${now.lv}`, ...(next && { next: `Lv ${next.lv}` }) };
    this.table.growths = growthsOf(skill);
    this.foot.step = next ? { goal: `Lv ${next.lv}`, costs: [meritFor(next.cost)], lacks } : { goal: '' };
  }

  private learn(): void {
    const { id } = this.skills[this.chosen]!.now;
    ask(this.foot.button, MsgId.C2S_262, { str: `${id}` }, ({ strValue, intValue }) => {
      this.learned.set(strValue, intValue);
      this.draw();
      const isShown = `${this.skills[this.chosen]?.now.id}` === strValue;
      if (isShown) this.table.celebrate();
      const card = this.cards[this.skills.findIndex(({ now }) => `${now.id}` === strValue)];
      if (card) swell(card.node);
    });
  }
}
