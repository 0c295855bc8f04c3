import type { LoginRequest } from '#kormex/records/actions/AccountActions';

/** A login request in which fields may be missing: before it is complete, or after its password has been removed. */
export type LoginInput = Partial<LoginRequest>;
