import { make } from '../../engine/make';
import type { Node } from '../../engine/node';
import { Label } from '../../ui/kit/label';
import { ListRow } from '../../ui/kit/list-row';
import { List } from '../../ui/widgets/list';

/** Skill or buff in the list of the editor. */
interface EditorEntry {
  id: string;
  name: string;
}

class SkillEditItem extends ListRow<EditorEntry> {
  private readonly txt_name = make(Label, { name: 'txt_name', look: 'small', fit: true, style: { flexGrow: 1 } });

  constructor(node?: Node) {
    super(node);
    this.style = { height: 50, paddingHorizontal: 8 };
  }

  view = () => this.txt_name;

  protected override updateByDataSource(): void {
    const { id = '', name = '' } = this.dataSource ?? {};
    this.name = id;
    this.txt_name.text = name ? `${id} ${name}` : id;
  }
}

/** Creates a list in which one entry can be selected. `choose` gets the id of the entry. */
export const createEntryList = (choose: (id: string) => void): List<SkillEditItem, EditorEntry> =>
  new List<SkillEditItem, EditorEntry>({
    cell: SkillEditItem,
    gap: 6,
    selectedMode: 'one',
    selectedCallBack: (_row, _index, _before, entry) => entry && choose(entry.id),
  });
