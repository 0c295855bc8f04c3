/*
 * Hands the imported download map to the framework's download manager.
 */
import { downloadMap } from './DownloadMap';

vanto.core.DownloadMgr.updateUrlMap(downloadMap);
