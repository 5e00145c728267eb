export * from './AccountStageProvider'
