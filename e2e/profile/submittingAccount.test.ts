/*
 * Passes the table of account flows to the shared `testFlows`.
 */
import { accountFlows } from '../flows'
import { testFlows } from '../submitting'

testFlows(accountFlows)
