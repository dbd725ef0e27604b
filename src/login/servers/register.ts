import { addScene } from '../../engine/scenes';
import { ZoneServer } from './zone-server';

addScene('zoneServer', { make: () => new ZoneServer() });
