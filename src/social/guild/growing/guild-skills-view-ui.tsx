/*
 * Shows the guild's skills as a grid of cards, with the growth and the upgrade cost of the chosen
 * one below. All drawing goes through `draw`, which derives the skills from the learned levels,
 * the guild's level and the player's contribution. Taps and server answers change that state first
 * and then draw again. Skills, cards and the chosen index share one order, so an index found in
 * one list is valid in the others.
 */
import { EventType } from '../../../core/events/event-type';
import { GlobalData } from '../../../core/record/global-data';
import { NET_ATT } from '../../../core/record/net-att';
import { make } from '../../../engine/make';
import { ScrollView } from '../../../engine/scroll/scroll-view';
import { PaidStep } from '../../../items/widgets/paid-step';
import type { Price } from '../../../items/widgets/prices';
import { MsgId } from '../../../net/message-proto';
import { queryServer } from '../../../net/query-server';
import { sendRequest } from '../../../net/send-request';
import { BaseView } from '../../../ui/dialogs/base-view';
import { swell } from '../../../ui/kit/animations';
import { Column, Row } from '../../../ui/kit/box';
import { GrowthTable } from '../../../ui/kit/growth-table';
import { Label } from '../../../ui/kit/label';
import { Medallion } from '../../../ui/kit/medallion';
import { addScrollMarks } from '../../../ui/kit/scroll';
import { textColor } from '../../../ui/kit/theme';
import { drawnBy } from '../../../ui/widgets/drawn-by';
import { GuildManager } from '../guild-manager';
import { GuildSkillCard, SKILL_CARD_HEIGHT } from './guild-skill-card';
import { type GuildSkill, growthsOf, guildSkills, skillPictureOf } from './guild-skills';

const SKILL_COLUMNS = 3;
const CARD_GAP = 14;
/** Pixels around a card for the frame of the chosen one. */
const FRAME_SPACE = 11;
/** Maximum height of the list in pixels: two rows, and the beginning of a third one. */
const MAX_LIST_HEIGHT = 2 * (SKILL_CARD_HEIGHT + CARD_GAP + FRAME_SPACE);
const CONTRIBUTION_ATTRIBUTE = NET_ATT.net_guild_gongxian;

/** Price in guild contribution. */
const contributionPrice = (need: number): Price => ({
  id: `${CONTRIBUTION_ATTRIBUTE}`,
  icon: 'guildContribution',
  need,
  have: GlobalData.playerData.getNetNumber(CONTRIBUTION_ATTRIBUTE),
});

/** Page with all skills of the guild, and the next level of the chosen one. */
export class GuildSkillsViewUI extends BaseView {
  /** Levels that the player has learned, by skill id. */
  private learned = new Map<string, number>();
  /**
   * Rebuilt by each `draw`, so an entry mustn't be kept across a server answer.
   */
  private skills: readonly GuildSkill[] = [];
  private chosenIndex = 0;
  /**
   * Created at the first draw that has skills, then reused: later draws only update them.
   */
  private cards: readonly GuildSkillCard[] = [];
  /**
   * The padding gives the chosen card's frame room inside the scrolled area, and the equal
   * negative margin keeps the cards in line with the rest of the page. Of the maximum height of
   * 594, two rows take 11 + 2 * (272 + 14) = 583, which leaves 11 pixels of the third.
   */
  private readonly list = make(ScrollView, {
    name: 'skills',
    style: { margin: -FRAME_SPACE, maxHeight: MAX_LIST_HEIGHT },
    contentStyle: { gap: CARD_GAP, padding: FRAME_SPACE },
  });
  private readonly picture = make(Medallion, { size: 64 });
  private readonly txtName = make(Label, { name: 'txtChosen', look: 'heading' });
  private readonly table = new GrowthTable();
  private readonly foot = make(PaidStep, { text: 'Upgrade', onStep: () => this.upgradeSkill() });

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
    addScrollMarks(this.list, 'page');
    drawnBy(this, () => this.draw(), { on: [EventType.FAMILY_INFO], attributes: [CONTRIBUTION_ATTRIBUTE] });
    // A skill may have been learned just before the connection was lost: requests all levels again.
    this.on.addEvent(EventType.SOCKET_RECONNECT_SUCCEED, () => this.refresh());
  }

  /**
   * Draws with the levels known so far, so that the page isn't empty while the answer is on its
   * way.
   */
  override refresh(): void {
    this.draw();
    queryServer(this, MsgId.C2S_266, { str: '' }, ({ list }) => {
      // Replaces the whole map; skills that the answer leaves out count as level 0.
      this.learned = new Map(list.map(({ strValue, intValue }) => [strValue, intValue]));
      this.draw();
    });
  }

  private draw(): void {
    this.skills = guildSkills(this.learned, GuildManager.getGuildInfo().lv ?? 1);
    if (!this.cards.length) this.createCards();
    // A price of 0 serves only to read what the player has.
    const merit = contributionPrice(0).have;
    for (const [i, card] of this.cards.entries()) {
      card.show(this.skills[i]!, merit);
      card.selected = i === this.chosenIndex;
    }
    const skill = this.skills[this.chosenIndex];
    if (skill) this.showChosen(skill);
  }

  private createCards(): void {
    this.cards = this.skills.map((_, i) =>
      make(GuildSkillCard, {
        onTap: () => {
          this.chosenIndex = i;
          this.draw();
        },
      }),
    );
    // Fills the last row with empty boxes, so that its cards don't stretch over the free space: 7
    // cards make 3 rows, the last with 1 card and 2 boxes.
    this.list.children = Array.from({ length: Math.ceil(this.cards.length / SKILL_COLUMNS) }, (_, row) => {
      const cards = this.cards.slice(row * SKILL_COLUMNS, (row + 1) * SKILL_COLUMNS);
      return (
        <Row gap={CARD_GAP}>
          {[cards, Array.from({ length: SKILL_COLUMNS - cards.length }, () => <Row grow={1} />)]}
        </Row>
      );
    });
  }

  private showChosen(skill: GuildSkill): void {
    const { now, next, lacks } = skill;
    this.picture.skill = skillPictureOf(now);
    this.txtName.text = now.name;
    // At the highest level `next` is undefined, and the spread then adds no heading for it.
    this.table.heads = { name: '', now: `Lv ${now.lv}`, ...(next && { next: `Lv ${next.lv}` }) };
    this.table.growths = growthsOf(skill);
    this.foot.step = next
      ? { goal: `Cost of Lv ${next.lv}`, costs: [contributionPrice(next.cost)], lacks }
      : { goal: '' };
  }

  private upgradeSkill(): void {
    const { id } = this.skills[this.chosenIndex]!.now;
    sendRequest(this.foot.button, MsgId.C2S_262, { str: `${id}` }, ({ strValue, intValue }) => {
      // Writes to the map that is current when the answer arrives, as a refresh may have replaced
      // it since the tap.
      this.learned.set(strValue, intValue);
      this.draw();
      // The player may have chosen another skill in the meantime, whose table must not be
      // highlighted.
      const isShown = `${this.skills[this.chosenIndex]?.now.id}` === strValue;
      if (isShown) this.table.highlightGains();
      // An unknown id gives index -1, hence no card and no animation.
      const card = this.cards[this.skills.findIndex(({ now }) => `${now.id}` === strValue)];
      if (card) swell(card.node);
    });
  }
}
