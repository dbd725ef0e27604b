import '../src/app/features';
import { LoaderManager } from '../src/core/content/loader-manager';
import { stage, startGame } from '../src/engine/game';
import { loadScene } from '../src/engine/scenes';
import { installSpy } from '../src/engine/spy';
import { openKit } from '../src/ui/kit/start';
import { Gallery } from './gallery';

LoaderManager.init();
await startGame(document.body);
await openKit();
installSpy();
await loadScene('main');
stage.find('main/BottomLayer')!.addChild(new Gallery().node);
