import { EventProxy } from '../../core/events/event-proxy';
import { EventType } from '../../core/events/event-type';
import { LanguageConst } from '../../core/texts/language-const';
import type { Component } from '../../engine/component';
import { make } from '../../engine/make';
import type { Node } from '../../engine/node';
import { Column } from '../../ui/kit/box';
import { EmptyState } from '../../ui/kit/panel';
import { MsgManager } from '../../ui/messages/msg-manager';
import { List } from '../../ui/widgets/list';
import type { Partner, PartnerSource } from '../partner';
import { ChoiceMenu } from './choices';
import { type Candidate, PartnerRow } from './partner-row';

/** Ids of the members of a team, and whether the team is full. */
interface TeamState {
  ids: readonly string[];
  isFull: boolean;
}

/** List of partners who can join the player's team. */
export class PartnerList extends Column {
  /** Look of the Join buttons. `secondary` where the dialog has another main button. */
  joinLook: PartnerRow['joinLook'] = 'primary';
  private source?: PartnerSource;
  /** `undefined` until the server has answered. */
  private partners?: readonly Partner[];
  private party: TeamState = { ids: [], isFull: false };
  private readonly list = new List<PartnerRow, Candidate>({
    name: 'partners',
    gap: 10,
    makeRow: () =>
      make(PartnerRow, {
        joinLook: this.joinLook,
        onJoin: (partner, button) => this.joinOrLeave(partner, button),
        onSets: (partner, button) => this.openSkillSetMenu(partner, button),
      }),
  });
  private readonly nobody = make(Column, {
    grow: 1,
    visible: false,
    children: <EmptyState icon="noFriends" text={LanguageConst.noHuobanTip} />,
  });
  private readonly sets = make(ChoiceMenu, { name: 'sets' });

  constructor(node?: Node) {
    super(node);
    this.grow = 1;
    this.append([this.list, this.nobody, this.sets]);
    EventProxy.create(this.node).addEvent(EventType.SOCKET_RECONNECT_SUCCEED, () => {
      if (this.source && !this.partners) this.show(this.source, this.party);
    });
  }

  override onDisable(): void {
    this.sets.closeMenu();
  }

  /** Requests the partners of a source, and lists them. */
  show(source: PartnerSource, party: TeamState): void {
    this.source = source;
    this.party = party;
    this.partners = undefined;
    source.ask((partners) => {
      if (!this.isValid) return;
      this.partners = partners;
      this.draw();
    });
  }

  /** Updates the Join buttons when somebody has joined or left the team. */
  updateTeam(party: TeamState): void {
    this.party = party;
    this.draw();
  }

  /** Makes the Join buttons swell, as there is a free place in the team. */
  highlightJoinButtons(): void {
    for (const [row] of this.list.scrollView.rows) row.highlightJoinButton();
  }

  private draw(): void {
    const { source, partners, party } = this;
    if (!source || !partners) return;
    this.nobody.visible = !partners.length;
    this.list.visible = !!partners.length;
    this.list.setData(
      partners.map((partner) => ({
        ...partner,
        set: source.skillSetOf(partner),
        isIn: party.ids.includes(partner.id),
        canGo: !!source.remove,
      })),
    );
  }

  private joinOrLeave(partner: Candidate, button: Component): void {
    const { ids, isFull } = this.party;
    if (partner.isIn) this.source?.remove?.(button, partner);
    else if (isFull) MsgManager.showText('The team is full');
    else this.source?.add(button, partner, () => this.updateTeam({ ...this.party, ids: [...ids, partner.id] }));
  }

  private openSkillSetMenu(partner: Candidate, { node }: Component): void {
    const choices = partner.sets.map((text, set) => ({
      name: `set${set + 1}`,
      number: set + 1,
      text,
      isChosen: set === partner.set,
      onTap: (row: Component) => this.chooseSkillSet(partner, set, row),
    }));
    this.sets.openFor(node, choices);
  }

  private chooseSkillSet(partner: Candidate, set: number, row: Component): void {
    this.source?.changeSkillSet(row, partner, set, partner.isIn, () => {
      this.sets.closeMenu();
      this.draw();
    });
  }
}
