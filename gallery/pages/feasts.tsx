import type { Feast } from '../../src/commerce/events/feast';
import { FeastDlg } from '../../src/commerce/events/feast-dlg';
import { feasts } from '../../src/commerce/events/feasts';
import { Component } from '../../src/engine/component';
import { make } from '../../src/engine/make';
import { designSize } from '../../src/engine/screen';
import { LayerManager } from '../../src/ui/dialogs/layer-manager';
import { Box, fillParent, Row } from '../../src/ui/kit/box';
import { Tab } from '../../src/ui/widgets/tab';
import { momentNames, sendAllAnswers, setEventDates } from '../event-dates';
import type { Page } from '../page';

const THUMBNAIL_WIDTH = 75;
const SCALE = THUMBNAIL_WIDTH / designSize.width;

/** A seasonal event's dialog that stays on the page, with one of its tabs open. */
class EventDialogSample extends FeastDlg {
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

/** A tab of an event in miniature. A tap opens it in full size. */
const Thumbnail = ({ feast, page }: { feast: Feast; page: number }) => {
  const { width, height } = designSize;
  // Scaling moves the edges towards the middle, so the position is corrected.
  const shrunk = (length: number) => (length * SCALE - length) / 2;
  const hub = make(Box, { style: { position: 'absolute', left: shrunk(width), top: shrunk(height), width, height } });
  hub.node.scale.set(SCALE);
  hub.children = new EventDialogSample(feast, page);
  return (
    <Box style={{ width: THUMBNAIL_WIDTH, height: height * SCALE }}>
      {hub}
      <Box name={`${feast.name}${page}`} style={fillParent} onTap={() => LayerManager.showDlgById(feast.hub, page)} />
    </Box>
  );
};

/** All tabs of all seasonal events, at a moment that can be selected. */
class FeastSheet extends Component {
  private readonly tabs = make(Tab, { look: 'inner', tabs: momentNames });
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
    const moment = momentNames[index]!;
    setEventDates(moment);
    this.sheet.replaceChildren(
      feasts.map((feast) => (
        <Row gap={6}>
          {feast.tabs.map(
            ({ kind }, page) => (index < 2 || kind === 'stall') && <Thumbnail feast={feast} page={page} />,
          )}
        </Row>
      )),
    );
    // Some tabs keep the data of the answers themselves, so the answers are sent again when the tabs exist.
    sendAllAnswers(moment);
  }
}

export const page: Page = { title: 'Feasts', place: 23.7, make: () => new FeastSheet() };
