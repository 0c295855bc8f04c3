import type { ResponseModel } from '#kormex/controller/server/responses';
import type { LoginRequest } from '#kormex/records/actions/AccountActions';
import type { ActionName, InputOf, ModelOf } from '#kormex/records/actions/ServerActions';
import { activationSites, getCompanyCode } from './data/sites';
import { password, type Traveller } from './data/travellers';
import { runAction } from './runAction';
import type { Session } from './Sessions';
import type { SiteState } from './SiteState';

/**
 * Sends requests to a booking site as a traveller's device would, but calls the site directly instead of using a
 * network.
 */
export class SiteClient {
  readonly deviceIdCode: string;
  /** The global parameters, which are sent with each request. */
  parameters: Record<string, string> = { SITE: activationSites.root, LANGUAGE: 'GB', OCTX: 'MOBILE' };

  constructor(
    readonly site: SiteState,
    readonly traveller: Traveller,
    readonly session: Session = site.sessions.add(),
  ) {
    this.deviceIdCode = session.id.padEnd(64, '0');
  }

  request<Name extends ActionName>(name: Name, input: InputOf<Name>): ModelOf<Name> & ResponseModel {
    const { site, session, parameters } = this;
    const model = runAction({ site, session, host: 'demo.example', name, parameters, readInput: () => input });
    return model as ModelOf<Name> & ResponseModel;
  }

  activate(): ModelOf<'newActivation'> & ResponseModel {
    const { activationCode } = this.traveller;
    return this.request('newActivation', { activationCode, deviceIdCode: this.deviceIdCode });
  }

  /**
   * Logs the traveller in, by default with the password. Also sets the traveller's site and language as parameters of
   * this request and all later ones.
   */
  logIn(
    changes: Partial<LoginRequest> = {},
    action: 'mobileLogin' | 'mobileSessionDuplicated' = 'mobileLogin',
  ): ModelOf<'mobileLogin'> & ResponseModel {
    const { loginName, site, language } = this.traveller;
    Object.assign(this.parameters, { SITE: site, LANGUAGE: language });
    const person =
      changes.isAutologin === 'TRUE' ? { loginName } : { loginName, password, rememberMe: 'TRUE' as const };
    const device = { deviceIdCode: this.deviceIdCode, language, site: getCompanyCode(site), selectedCommunity: site };
    return this.request(action, { isAutologin: 'FALSE', ...person, ...device, ...changes });
  }
}
