export type PageId = Extract<keyof modules.kormex.cfg.FlowCfg, `kormex/${string}`>;
