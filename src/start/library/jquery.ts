// The parts of jQuery that the pages use. The Ajax functions are missing, because the framework sends the requests.
import 'jquery/src/attributes.js';
import 'jquery/src/core/parseHTML.js';
import 'jquery/src/core/ready.js';
import 'jquery/src/css/hiddenVisibleSelectors.js';
import 'jquery/src/data.js';
import 'jquery/src/dimensions.js';
import 'jquery/src/effects.js';
import 'jquery/src/event/trigger.js';
import 'jquery/src/manipulation.js';
import 'jquery/src/offset.js';
import 'jquery/src/selector.js';
import 'jquery/src/serialize.js';
import 'jquery/src/traversing.js';

export { jQuery as default } from 'jquery/src/core.js';
