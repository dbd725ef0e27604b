import type { Feast } from '../../src/commerce/events/feast';
import { FeastDlg } from '../../src/commerce/events/feast-dlg';
import { feasts } from '../../src/commerce/events/feasts';
import { Component } from '../../src/engine/component';
import { make } from '../../src/engine/make';
import { design } from '../../src/engine/screen';
import { LayerManager } from '../../src/ui/dialogs/layer-manager';
import { Box, Row, whole } from '../../src/ui/kit/box';
import { Tab } from '../../src/ui/widgets/tab';
import { feastMoments, setFeasts, tellOfFeasts } from '../feast-days';
import type { Page } from '../page';

const WIDTH = 75;
const SCALE = WIDTH / design.width;

/** A hub that stands on the sheet. */
class Pictured extends FeastDlg {
  constructor(
    feast: Feast,
    private readonly page: number,
  ) {
    super(feast);
  }

  override onLoad(): void {
    super.onLoad();
    this.refresh(this.page);
  }
}

/** So small that nobody can read it. A touch opens it as it is. */
const Thumbnail = ({ feast, page }: { feast: Feast; page: number }) => {
  const { width, height } = design;
  // It shrinks towards its middle.
  const shrunk = (length: number) => (length * SCALE - length) / 2;
  const hub = make(Box, { style: { position: 'absolute', left: shrunk(width), top: shrunk(height), width, height } });
  hub.node.scale.set(SCALE);
  hub.children = new Pictured(feast, page);
  return (
    <Box style={{ width: WIDTH, height: height * SCALE }}>
      {hub}
      <Box name={`${feast.name}${page}`} style={whole} onTap={() => LayerManager.showDlgById(feast.hub, page)} />
    </Box>
  );
};

/** All feasts below each other, each with all its tabs, at the same moment. */
class FeastSheet extends Component {
  private readonly tabs = make(Tab, { look: 'inner', tabs: feastMoments });
  private readonly sheet = make(Box, { style: { flexWrap: 'wrap', columnGap: 10, rowGap: 16 } });

  view = () => {
    this.style = { flexDirection: 'column', gap: 16, flexGrow: 1 };
    return [this.tabs, this.sheet];
  };

  onLoad(): void {
    this.tabs.bindSelectHandler((index) => this.show(index));
    this.tabs.selectIndex = 0;
  }

  private show(index: number): void {
    const moment = feastMoments[index]!;
    setFeasts(moment);
    this.sheet.refill(
      feasts.map((feast) => (
        <Row gap={6}>
          {feast.tabs.map(
            ({ kind }, page) => (index < 2 || kind === 'stall') && <Thumbnail feast={feast} page={page} />,
          )}
        </Row>
      )),
    );
    // Some pages keep for themselves what they hear.
    tellOfFeasts(moment);
  }
}

export const page: Page = { title: 'Feasts', place: 23.7, make: () => new FeastSheet() };
