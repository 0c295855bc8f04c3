import type { LoginRequest } from '#kormex/records/actions/AccountActions';

/** What is known of a login before it is sent, and kept of it afterwards. */
export type LoginInput = Partial<LoginRequest>;
