import type { Child } from '../../engine/component';
import { make } from '../../engine/make';
import type { Node } from '../../engine/node';
import { Column, Row } from './box';
import { Chip } from './chip';
import { Head, type Person } from './head';
import { Label } from './label';
import { ListRow } from './list-row';
import { textColor } from './theme';
import { VocationSign } from './vocation-sign';

/** Row for a player in a list: head, class, name and level, and a note below them. */
export class PersonRow<Who extends Person = Person> extends ListRow<Who> {
  protected readonly head = make(Head, { size: 80 });
  protected readonly txtNote = make(Label, { look: 'caption', color: textColor.vellum.muted, fit: true });
  /** Line with the note, below the name. */
  protected readonly about = make(Row, { gap: 14, children: this.txtNote });
  private readonly sign = new VocationSign();
  private readonly txtName = make(Label, { name: 'txtName', look: 'heading', fit: true });
  private readonly level = new Chip();

  constructor(node?: Node) {
    super(node);
    this.style = { height: 108, gap: 14, paddingHorizontal: 16 };
  }

  view = (): Child => [
    this.makeStart(),
    this.head,
    <Column gap={10} grow={1}>
      <Row gap={8}>{[this.sign, this.txtName, this.level]}</Row>
      {this.about}
    </Column>,
    this.makeEnd(),
  ];

  /** Creates the component before the head, such as the player's rank. */
  protected makeStart(): Child {
    return undefined;
  }

  /** Creates the component at the right end of the row, such as buttons. */
  protected makeEnd(): Child {
    return undefined;
  }

  protected override updateByDataSource(): void {
    if (!this.dataSource) return;
    const { name, level, vocation } = this.dataSource;
    this.head.show(this.dataSource);
    this.sign.vocation = vocation;
    this.sign.visible = vocation > 0;
    this.txtName.text = name;
    this.level.text = `lv.${level}`;
    // The level of some players is unknown.
    this.level.visible = level > 0;
  }
}
