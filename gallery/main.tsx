import { stage, startGame } from '../src/engine/game';
import { installSpy } from '../src/engine/spy';
import { openKit } from '../src/ui/kit/start';
import { Gallery } from './gallery';

await startGame(document.body);
await openKit();
installSpy();
stage.addChild(new Gallery().node);
