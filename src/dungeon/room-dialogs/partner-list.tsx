import { LanguageConst } from '../../core/texts/language-const';
import type { Component } from '../../engine/component';
import { touches } from '../../engine/game';
import { make } from '../../engine/make';
import type { Node } from '../../engine/node';
import { appear } from '../../ui/kit/appear';
import { Beside } from '../../ui/kit/beside';
import { Column, Row } from '../../ui/kit/box';
import { Icon } from '../../ui/kit/icon';
import { Label } from '../../ui/kit/label';
import { EmptyState } from '../../ui/kit/panel';
import { textColor } from '../../ui/kit/theme';
import { MsgManager } from '../../ui/messages/msg-manager';
import { List } from '../../ui/widgets/list';
import type { Point } from '../../world/geometry/thing-utils';
import type { Partner, PartnerSource } from './partner';
import { type Candidate, PartnerRow } from './partner-row';

/** The ids of a party, and whether it is complete. */
interface Party {
  ids: readonly string[];
  isFull: boolean;
}

/** Those who could come along although nobody plays them. */
export class PartnerList extends Column {
  private source?: PartnerSource;
  /** Nobody knows them yet. */
  private partners?: readonly Partner[];
  private party: Party = { ids: [], isFull: false };
  private readonly list = new List<PartnerRow, Candidate>({
    name: 'partners',
    gap: 10,
    makeRow: () =>
      make(PartnerRow, {
        onJoin: (partner, button) => this.join(partner, button),
        onSets: (partner, button) => this.unfold(partner, button),
      }),
  });
  private readonly nobody = make(Column, {
    grow: 1,
    visible: false,
    children: <EmptyState icon="noFriends" text={LanguageConst.noHuobanTip} />,
  });
  private readonly sets = make(Column, { name: 'sets', skin: 'tooltip', gap: 6, style: { width: 232, padding: 10 } });
  private readonly place = this.sets.node.addComponent(Beside);

  constructor(node?: Node) {
    super(node);
    this.grow = 1;
    this.sets.visible = false;
    this.sets.node.blocksTouch = true;
    this.append([this.list, this.nobody, this.sets]);
  }

  override onEnable(): void {
    touches.on('press', this.leave, this);
  }

  override onDisable(): void {
    touches.off('press', this.leave, this);
    this.sets.visible = false;
  }

  /** Asks anew who would come. */
  show(source: PartnerSource, party: Party): void {
    this.source = source;
    this.party = party;
    this.partners = undefined;
    source.ask((partners) => {
      if (!this.isValid) return;
      this.partners = partners;
      this.draw();
    });
  }

  /** Somebody has come or gone. */
  follow(party: Party): void {
    this.party = party;
    this.draw();
  }

  /** There is a place for one of them. */
  beckon(): void {
    for (const [row] of this.list.scrollView.rows) row.beckon();
  }

  private draw(): void {
    const { source, partners, party } = this;
    if (!source || !partners) return;
    this.nobody.visible = !partners.length;
    this.list.visible = !!partners.length;
    this.list.setData(
      partners.map((partner) => ({
        ...partner,
        set: source.setOf(partner),
        isIn: party.ids.includes(partner.id),
      })),
    );
  }

  private join(partner: Candidate, button: Component): void {
    const { ids, isFull } = this.party;
    if (isFull) MsgManager.showText('The team is full');
    else this.source?.add(button, partner, () => this.follow({ ...this.party, ids: [...ids, partner.id] }));
  }

  private unfold(partner: Candidate, button: Component): void {
    this.sets.refill(
      partner.sets.map((name, set) => {
        const isChosen = set === partner.set;
        const color = isChosen ? textColor.ink.gold : textColor.ink.text;
        return (
          <Row
            name={`set${set + 1}`}
            gap={12}
            style={{ height: 56, paddingHorizontal: 10 }}
            onTap={(row) => this.choose(partner, set, row)}
          >
            <Label look="heading" color={color} text={`${set + 1}`} />
            <Label color={color} text={name} fit />
            {isChosen && <Icon icon="tick" size={26} />}
          </Row>
        );
      }),
    );
    this.place.target = button.node;
    this.sets.visible = true;
    appear(this.sets.node, 'gain');
  }

  private choose(partner: Candidate, set: number, row: Component): void {
    this.source?.change(row, partner, set, partner.isIn, () => {
      this.sets.visible = false;
      this.draw();
    });
  }

  /** A finger elsewhere has other things to do. */
  private leave(point: Point): void {
    if (!this.sets.node.contains(point)) this.sets.visible = false;
  }
}
