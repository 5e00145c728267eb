export * from './AccountBrief'
export * from './AccountBriefHeader'
