export { GatewaySocket as default } from '@/testing/gatewaySocket'
