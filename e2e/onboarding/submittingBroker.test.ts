/*
 * Passes the broker's table of flows to the shared `testFlows`.
 */
import { brokerFlows } from '../flows'
import { testFlows } from '../submitting'

testFlows(brokerFlows)
