#import <Cordova/Cordova.h>

@interface StringInjector : CDVPlugin
@end

@implementation StringInjector

- (void)get:(CDVInvokedUrlCommand *)command {
  NSString *identifier = [command argumentAtIndex:0 withDefault:@"" andClass:NSString.class];
  NSString *text = [self.commandDelegate.settings objectForKey:identifier.lowercaseString];
  CDVPluginResult *result = text.length > 0
    ? [CDVPluginResult resultWithStatus:CDVCommandStatus_OK messageAsString:text]
    : [CDVPluginResult resultWithStatus:CDVCommandStatus_ERROR messageAsString:@"The app was built without this text."];
  [self.commandDelegate sendPluginResult:result callbackId:command.callbackId];
}

@end
