import * as schemas from '../../proto/generated/index';
import { MessageProto } from './message-proto';

// They take a slow phone a while to read, so they come with the rooms: before that nobody speaks to the game server.
MessageProto.init(schemas);
